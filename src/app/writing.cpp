#include "app/writing.h"

#include <algorithm>
#include <span>

namespace {

struct Range {
    char32_t first, last;
};

/// Characters that control text direction. They also affect the text around them.
constexpr Range turns[] = {{0x61C, 0x61C}, {0x200E, 0x200F}, {0x202A, 0x202E}, {0x2066, 0x2069}};

/// Spaces and characters without width.
constexpr Range unseen[] = {{0, ' '},          {0x7F, 0xA0},     {0xAD, 0xAD},     {0x34F, 0x34F},   {0x115F, 0x1160},
                            {0x1680, 0x1680},  {0x17B4, 0x17B5}, {0x180B, 0x180F}, {0x2000, 0x200D}, {0x2028, 0x2029},
                            {0x202F, 0x202F},  {0x205F, 0x2065}, {0x206A, 0x206F}, {0x2800, 0x2800}, {0x3000, 0x3000},
                            {0x3164, 0x3164},  {0xFE00, 0xFE0F}, {0xFEFF, 0xFEFF}, {0xFFA0, 0xFFA0}, {0xFFF0, 0xFFFB},
                            {0xE0000, 0xE0FFF}};

/// Line breaks and other control characters.
constexpr Range breaks[] = {{0, ' '}, {0x85, 0x85}, {0x2028, 0x2029}};

bool IsIn(std::span<const Range> ranges, char32_t letter)
{
    return std::ranges::any_of(ranges, [=](Range range) { return range.first <= letter && letter <= range.last; });
}

} // namespace

Letter FirstLetter(std::string_view text)
{
    const unsigned char first = text[0];
    const std::size_t size = first < 0x80 ? 1 : first >= 0xF0 ? 4 : first >= 0xE0 ? 3 : first >= 0xC0 ? 2 : 0;
    if (size == 0 || size > text.size())
        return {U'\uFFFD', 1};
    char32_t value = size == 1 ? first : first & (0x7F >> size);
    for (std::size_t i = 1; i < size; ++i) {
        if ((text[i] & 0xC0) != 0x80)
            return {U'\uFFFD', 1};
        value = value << 6 | (text[i] & 0x3F);
    }
    return {value, size};
}

std::u32string ToLetters(std::string_view text)
{
    std::u32string letters;
    while (!text.empty()) {
        const Letter letter = FirstLetter(text);
        letters += letter.value;
        text.remove_prefix(letter.size);
    }
    return letters;
}

std::string_view FirstLetters(std::string_view text, std::size_t count)
{
    std::size_t size = 0;
    while (count-- > 0 && size < text.size())
        size += FirstLetter(text.substr(size)).size;
    return text.substr(0, size);
}

std::string InOneLine(std::string_view text)
{
    std::string line;
    while (!text.empty()) {
        const Letter letter = FirstLetter(text);
        line += IsIn(breaks, letter.value) ? " " : text.substr(0, letter.size);
        text.remove_prefix(letter.size);
    }
    return line;
}

std::string SanitizeText(std::string_view text)
{
    std::string kept;
    bool isSeen = false;
    while (!text.empty()) {
        const Letter letter = FirstLetter(text);
        if (!IsIn(turns, letter.value)) {
            kept += text.substr(0, letter.size);
            isSeen = isSeen || !IsIn(unseen, letter.value);
        }
        text.remove_prefix(letter.size);
    }
    return isSeen ? kept : "";
}
