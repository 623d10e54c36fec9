#include "app/formatting.h"

#include <fmt/format.h>

#include <array>
#include <cmath>
#include <cstdlib>
#include <stdexcept>
#include <utility>

namespace {

/// A duration split into units. All units have the sign of the duration.
struct Units {
    explicit Units(std::chrono::seconds time)
        : days(time.count() / 86400),
          hours(time.count() / 3600 % 24),
          minutes(time.count() / 60 % 60),
          seconds(time.count() % 60)
    {
    }

    std::int64_t days, hours, minutes, seconds;
};

std::string TwoDigits(std::int64_t number) { return fmt::format("{}{:02}", number < 0 ? "-" : "", std::abs(number)); }

std::string Grouped(std::int64_t number)
{
    std::string text = std::to_string(number);
    for (int place = static_cast<int>(text.size()) - 3; place > (number < 0 ? 1 : 0); place -= 3)
        text.insert(place, 1, ',');
    return text;
}

/// Rounds halves away from zero; printf and fmt round them to even.
std::string OneDecimal(float number) { return fmt::format("{:.1f}", std::round(number * 10) / 10); }

struct Magnitude {
    int unit;
    const char* sign;
};
constexpr std::array magnitudes{Magnitude{1'000'000'000, "B"}, Magnitude{1'000'000, "M"}, Magnitude{1'000, "K"}};

template <class Number>
std::string Format(Number number)
{
    for (const auto& [unit, sign] : magnitudes)
        if (number >= static_cast<Number>(unit))
            return OneDecimal(static_cast<float>(number) / static_cast<float>(unit)) + sign;
    return std::to_string(std::lround(number));
}

/// Formats for days, hours and minutes; hours, minutes and seconds; minutes and seconds.
struct Style {
    std::string_view days, hours, minutes;
};
constexpr Style symbols{"{}:{}:{}'", "{}:{}'", "{:02}':{:02}''"};
constexpr Style letters{"{}d:{}h:{}m", "{}h:{}m", "{:02}m:{:02}s"};
constexpr Style plain{"{}:{}:{}", "{}:{}:{}", "{:02}:{:02}"};

Units TimeOfDay(std::chrono::seconds time)
{
    if (time.count() < 0)
        throw std::invalid_argument("a time of day must not be negative");
    return Units(time);
}

} // namespace

std::string FormatNumber(float number) { return Format(number); }
std::string FormatNumber(int number) { return Format(number); }

std::string AbbreviateNumber(int number)
{
    for (const auto& [unit, sign] : {magnitudes[0], magnitudes[1]})
        if (std::abs(std::int64_t{number}) >= unit)
            return std::to_string(number / unit) + sign;
    return Grouped(number);
}

std::string AbbreviateNumber(float number)
{
    for (const auto& [unit, sign] : {magnitudes[0], magnitudes[1]})
        if (std::abs(number) >= static_cast<float>(unit))
            return fmt::format("{:.0f}{}", std::floor(number / static_cast<float>(unit)), sign);
    return Grouped(std::lround(number));
}

std::string ConvertToBestFormat(std::chrono::seconds time, TypeWrite type)
{
    const auto [days, hours, minutes, seconds] = Units(time);
    const Style& style = type == TypeWrite::none ? plain : type == TypeWrite::Alphabet ? letters : symbols;
    if (days >= 1)
        return fmt::format(fmt::runtime(style.days), days, hours, minutes);
    if (hours >= 1)
        return fmt::format(fmt::runtime(style.hours), hours, minutes, seconds);
    if (minutes >= 1)
        return fmt::format(fmt::runtime(style.minutes), minutes, seconds);
    return TwoDigits(seconds) + "s";
}

std::string ConvertToBestFormat(int seconds, TypeWrite type)
{
    return type == TypeWrite::SmartTimerFormatter ? SmartTimerFormatter(seconds)
                                                  : ConvertToBestFormat(std::chrono::seconds(seconds), type);
}

std::string SmartTimerFormatter(std::int64_t totalSeconds)
{
    const auto [days, hours, minutes, seconds] = Units(std::chrono::seconds(std::abs(totalSeconds)));
    const std::string text =
        days >= 1 ? fmt::format("{}d {:02}h", days, hours) : fmt::format("{:02}:{:02}:{:02}", hours, minutes, seconds);
    return fmt::format("{}{}", totalSeconds < 0 ? "-" : "", text);
}

std::string ToReadableString(std::chrono::seconds time)
{
    const auto [days, hours, minutes, seconds] = Units(time);
    std::string text;
    for (const auto& [count, unit] :
         {std::pair{days, "day"}, {hours, "hour"}, {minutes, "minute"}, {seconds, "second"}})
        if (count != 0)
            text += fmt::format("{}{} {}{}", text.empty() ? "" : ", ", count, unit, count == 1 ? "" : "s");
    return text.empty() ? "0 seconds" : text;
}

std::string TimeToString(std::chrono::seconds time)
{
    const Units units(time);
    return units.hours < 1 ? fmt::format("{}m", units.minutes) : fmt::format("{}h", units.hours);
}

std::string ToMinuteSecond(std::chrono::seconds time)
{
    const Units now = TimeOfDay(time);
    return fmt::format("{:02}:{:02}", now.minutes, now.seconds);
}

std::string ToHourMinute(std::chrono::seconds time)
{
    const Units now = TimeOfDay(time);
    return fmt::format("{:02}:{:02}", now.hours, now.minutes);
}

std::string ToHourMinuteSecond(std::chrono::seconds time)
{
    const Units now = TimeOfDay(time);
    return fmt::format("{:02}:{:02}:{:02}", now.hours, now.minutes, now.seconds);
}
