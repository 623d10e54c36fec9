#pragma once

#include <string>
#include <string_view>

// Functions for text written by players: names, descriptions, chat messages.

struct Letter {
    char32_t value;   ///< U+FFFD if invalid
    std::size_t size; ///< in bytes
};

/// Decodes the first character of a non-empty UTF-8 text.
Letter FirstLetter(std::string_view text);
std::u32string ToLetters(std::string_view text);
/// The first `count` characters of the text, or all of it if it is shorter.
std::string_view FirstLetters(std::string_view text, std::size_t count);
/// Replaces line breaks by spaces.
std::string InOneLine(std::string_view text);

/// Makes a player's text safe to show to others; every such text must pass through here. Removes characters that
/// control text direction, because they would also affect the text around them. Keeps zero-width non-joiners, which
/// Persian needs, and the joiners of emoji. Returns an empty string if nothing visible is left.
std::string SanitizeText(std::string_view text);
