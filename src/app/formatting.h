#pragma once

#include <chrono>
#include <cstdint>
#include <string>

// Short, language-independent formats for amounts and times. No screen uses them yet.

/// 950, 1.5K, 2.0M, 3.1B. Negative numbers are not shortened.
std::string FormatNumber(float number);
std::string FormatNumber(int number);

/// 999,999, 1M, 3B, without decimals.
std::string AbbreviateNumber(int number);
std::string AbbreviateNumber(float number);

enum class TypeWrite {
    Symbol,              ///< 2:5'
    Alphabet,            ///< 2h:5m
    SmartTimerFormatter, ///< 02:05:09 for a number of seconds; like `Symbol` for a duration
    none,                ///< 2:5:9
};

/// Formats the two or three largest units of a duration.
std::string ConvertToBestFormat(std::chrono::seconds time, TypeWrite type);
std::string ConvertToBestFormat(int seconds, TypeWrite type);
/// "3d 04h" from one day on, otherwise "00:59:01". Negative times start with a minus sign.
std::string SmartTimerFormatter(std::int64_t seconds);
/// "1 day, 2 hours, 1 second"
std::string ToReadableString(std::chrono::seconds time);
/// "5h" or "12m". Whole days are ignored.
std::string TimeToString(std::chrono::seconds time);

// These format a time of day. Whole days are ignored.
std::string ToMinuteSecond(std::chrono::seconds time);
std::string ToHourMinute(std::chrono::seconds time);
std::string ToHourMinuteSecond(std::chrono::seconds time);
