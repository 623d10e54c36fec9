#pragma once

#include <chrono>
#include <cstdint>
#include <string>

// Short texts for amounts and times, with Latin digits and letters. No screen asks for them yet: purses show whole
// sums, and times are worded in the player's language.

/// 950, 1.5K, 2.0M, 3.1B. Negative amounts are written out.
std::string FormatNumber(float number);
std::string FormatNumber(int number);

/// 999,999, 1M, 3B, without decimals.
std::string AbbreviateNumber(int number);
std::string AbbreviateNumber(float number);

enum class TypeWrite {
    Symbol,              ///< 2:5'
    Alphabet,            ///< 2h:5m
    SmartTimerFormatter, ///< 02:05:09, from a number of seconds; from a duration, as `Symbol`
    none,                ///< 2:5:9
};

/// The two or three largest units of a time that is left or has passed.
std::string ConvertToBestFormat(std::chrono::seconds time, TypeWrite type);
std::string ConvertToBestFormat(int seconds, TypeWrite type);
/// 3d 04h from a day on, else 00:59:01. A negative time has a minus in front.
std::string SmartTimerFormatter(std::int64_t seconds);
/// "1 day, 2 hours, 1 second"
std::string ToReadableString(std::chrono::seconds time);
/// 5h or 12m. Whole days are left out.
std::string TimeToString(std::chrono::seconds time);

// The time of day, 0 to 24 hours; whole days are left out.
std::string ToMinuteSeccond(std::chrono::seconds time);
std::string ToHoursMinute(std::chrono::seconds time);
std::string ToHoursMinuteSecconds(std::chrono::seconds time);
