#include "app/time_text.h"

#include <ctime>
#include <iomanip>
#include <sstream>

namespace {

std::optional<std::tm> Parse(const std::string& text, const char* form)
{
    std::tm time{};
    std::istringstream input(text);
    input.imbue(std::locale::classic());
    input >> std::get_time(&time, form);
    if (input.fail() || input.peek() != std::istringstream::traits_type::eof())
        return {};
    return time;
}

} // namespace

std::string ToIsoTime(std::chrono::system_clock::time_point time)
{
    const std::time_t seconds = std::chrono::system_clock::to_time_t(time);
    std::tm parts{};
    gmtime_r(&seconds, &parts);
    char text[32];
    std::strftime(text, sizeof text, "%Y-%m-%dT%H:%M:%SZ", &parts);
    return text;
}

std::optional<std::chrono::system_clock::time_point> ParseTime(const std::string& text)
{
    if (auto utc = Parse(text, "%Y-%m-%dT%H:%M:%SZ"))
        return std::chrono::system_clock::from_time_t(timegm(&*utc));
    auto local = Parse(text, "%m/%d/%Y %I:%M:%S %p");
    if (!local)
        return {};
    local->tm_isdst = -1;
    return std::chrono::system_clock::from_time_t(std::mktime(&*local));
}
