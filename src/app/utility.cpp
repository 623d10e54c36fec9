#include "app/utility.h"

#include "app/save_store.h"
#include "platform/for_log.h"
#include "platform/random.h"

#include <algorithm>
#include <charconv>
#include <spdlog/spdlog.h>
#include <stdexcept>

namespace {

bool IsIn(char sign, char first, char last) { return first <= sign && sign <= last; }

/// Removes one digit from the front of the text, if there is one.
bool TakeDigit(std::string_view& text)
{
    const bool isLatin = !text.empty() && IsIn(text[0], '0', '9');
    const bool isPersian = text.size() > 1 && text[0] == '\xDB' && IsIn(text[1], '\xB0', '\xB9');
    const bool isArabic = text.size() > 1 && text[0] == '\xD9' && IsIn(text[1], '\xA0', '\xA9');
    text.remove_prefix(isLatin ? 1 : isPersian || isArabic ? 2 : 0);
    return isLatin || isPersian || isArabic;
}

} // namespace

std::vector<std::string_view> Split(std::string_view text, char sign)
{
    std::vector<std::string_view> parts;
    for (std::size_t end = 0; end != text.npos; text.remove_prefix(end == text.npos ? 0 : end + 1)) {
        end = text.find(sign);
        parts.push_back(text.substr(0, end));
    }
    return parts;
}

void Require(bool met, std::string_view rule)
{
    if (!met)
        throw std::invalid_argument(std::string(rule));
}

std::optional<int> ParseInteger(std::string_view text)
{
    int value = 0;
    const auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), value);
    if (error == std::errc() && end == text.data() + text.size())
        return value;
    spdlog::warn("Not a number: {}", ForLog(text));
    return std::nullopt;
}

int SavedNumber(const SaveStore& save, std::string_view key)
{
    return ParseInteger(save.GetString(key, "0")).value_or(0);
}

float LinearSequence(int level, float base, float plus)
{
    for (; level > 0; --level)
        base += plus;
    return base;
}

bool GetChance(Random& random, float percent)
{
    return random.Below(100) < static_cast<int>(std::clamp(percent, 0.f, 100.f));
}

std::string RandomString(Random& random, int size)
{
    constexpr std::string_view signs = "abcdefghijklmnopqrstuvwxyz0123456789";
    std::string text;
    while (static_cast<int>(text.size()) < size)
        text += random.Pick(signs);
    return text;
}

bool CheckUserNameCount(std::string_view name, int min, int max)
{
    const auto isLetter = [](char sign) { return IsIn(sign, 'a', 'z') || IsIn(sign, 'A', 'Z'); };
    const int length = static_cast<int>(name.size());
    return min <= length && length <= max && std::ranges::all_of(name, isLetter);
}

bool CheckMobileNumber(std::string_view number)
{
    if (!number.starts_with("09"))
        return false;
    number.remove_prefix(2);
    int digits = 0;
    while (TakeDigit(number))
        ++digits;
    return digits == 9 && number.empty();
}
