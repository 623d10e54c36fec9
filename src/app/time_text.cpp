#include "app/time_text.h"

#include <cctype>
#include <ctime>
#include <fmt/format.h>
#include <iomanip>
#include <sstream>

using namespace std::chrono;

namespace {

constexpr const char* iso = "%Y-%m-%dT%H:%M:%S";

std::string Write(const std::tm& time, const char* form)
{
    char text[32];
    return {text, std::strftime(text, sizeof text, form, &time)};
}

/// Returns the rest of the text after the time.
std::istringstream Read(const std::string& text, const char* form, std::tm& time)
{
    std::istringstream input(text);
    input.imbue(std::locale::classic());
    input >> std::get_time(&time, form);
    return input;
}

bool IsAtEnd(std::istream& input) { return !input.fail() && input.peek() == std::istream::traits_type::eof(); }

/// Whether the clock can represent the year: it overflows in 2262.
bool IsInRange(const std::tm& time) { return time.tm_year >= 0 && time.tm_year < 300; }

/// Reads an optional fraction of a second and the offset from UTC, which is required.
std::optional<system_clock::duration> ReadRest(std::istream& input)
{
    nanoseconds fraction{}, digit = 100ms;
    if (input.peek() == '.')
        for (input.ignore(); std::isdigit(input.peek()); digit /= 10)
            fraction += (input.get() - '0') * digit;
    const int sign = input.get();
    std::tm ahead{};
    if (sign == '+' || sign == '-')
        input >> std::get_time(&ahead, "%H:%M");
    else if (sign != 'Z')
        return {};
    const auto offset = hours{ahead.tm_hour} + minutes{ahead.tm_min};
    return duration_cast<system_clock::duration>(fraction) - (sign == '-' ? -offset : offset);
}

} // namespace

local_seconds ToLocalTime(system_clock::time_point time)
{
    const std::time_t moment = system_clock::to_time_t(time);
    std::tm local{};
    localtime_r(&moment, &local);
    return local_seconds(seconds(moment + local.tm_gmtoff));
}

std::string ToIsoTime(system_clock::time_point time)
{
    const std::time_t seconds = system_clock::to_time_t(time);
    std::tm utc{};
    gmtime_r(&seconds, &utc);
    return Write(utc, iso) + "Z";
}

std::string ToLocalIsoTime(system_clock::time_point time)
{
    const auto whole = floor<seconds>(time);
    const std::time_t moment = system_clock::to_time_t(whole);
    std::tm local{};
    localtime_r(&moment, &local);
    std::string text = Write(local, iso), zone = Write(local, "%z");
    using Ticks = duration<std::int64_t, std::ratio<1, 10'000'000>>;
    if (const auto ticks = floor<Ticks>(time - whole).count()) {
        text += fmt::format(".{:07}", ticks);
        text.erase(text.find_last_not_of('0') + 1);
    }
    return text + zone.insert(3, ":");
}

std::optional<system_clock::time_point> ParseTime(const std::string& text)
{
    std::tm time{};
    std::istringstream rest = Read(text, iso, time);
    if (const auto beyond = ReadRest(rest); beyond && IsAtEnd(rest) && IsInRange(time))
        return system_clock::from_time_t(timegm(&time)) + *beyond;

    rest = Read(text, "%m/%d/%Y %I:%M:%S %p", time = {});
    if (!IsAtEnd(rest) || !IsInRange(time))
        return {};
    time.tm_isdst = -1;
    return system_clock::from_time_t(std::mktime(&time));
}
