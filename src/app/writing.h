#pragma once

#include <string>
#include <string_view>

// What players write: names, descriptions, texts in a chat.

struct Letter {
    char32_t value;   ///< "�" for what is none
    std::size_t size; ///< in bytes
};

/// Of a text in UTF-8 that is not empty.
Letter FirstLetter(std::string_view text);
std::u32string ToLetters(std::string_view text);
/// So many of a text, or all.
std::string_view FirstLetters(std::string_view text, std::size_t count);
/// A text with spaces in place of whatever begins a new line.
std::string InOneLine(std::string_view text);

/// A text as others may read it, which every one has to pass. Signs that turn the direction of writing are taken out:
/// they would turn what stands beside it, too. Half-spaces stay, and what joins an emoji. Empty when nothing of it is
/// seen.
std::string Readable(std::string_view text);
