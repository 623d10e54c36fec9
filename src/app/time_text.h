#pragma once

#include <chrono>
#include <optional>
#include <string>

/// Converts to the device's time zone.
std::chrono::local_seconds ToLocalTime(std::chrono::system_clock::time_point time);

/// "2026-12-22T19:05:55Z"
std::string ToIsoTime(std::chrono::system_clock::time_point time);

/// "2026-12-22T22:35:55.25+03:30": local time with the offset from UTC.
std::string ToLocalIsoTime(std::chrono::system_clock::time_point time);

/// Parses both formats, and the local time written by earlier versions: "12/22/2026 7:05:55 PM".
std::optional<std::chrono::system_clock::time_point> ParseTime(const std::string& text);
