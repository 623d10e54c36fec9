#pragma once

#include <chrono>
#include <optional>
#include <string>

/// What the player's clock shows.
std::chrono::local_seconds ToLocalTime(std::chrono::system_clock::time_point time);

/// "2026-12-22T19:05:55Z"
std::string ToIsoTime(std::chrono::system_clock::time_point time);

/// "2026-12-22T22:35:55.25+03:30": what the player's clock showed, and by its offset the same moment everywhere.
std::string ToLocalIsoTime(std::chrono::system_clock::time_point time);

/// Reads both, and what earlier versions wrote in local time: "12/22/2026 7:05:55 PM". None for anything else.
std::optional<std::chrono::system_clock::time_point> ParseTime(const std::string& text);
