#pragma once

#include <optional>
#include <string>
#include <string_view>

class Random;

// Small rules of numbers and texts. The game asks for `ParseInteger`, `FirstLetters` and `InOneLine`, and for no other
// yet.

/// None, and a word in the log, for what is no whole number.
std::optional<int> ParseInteger(std::string_view text);
/// `base` at level 0, and `plus` more with each level.
float LinearSequence(int level, float base, float plus);
/// True in so many of a hundred cases. A part of a percent does not count.
bool GetChance(Random& random, float percent);
/// So many letters of a text, or all.
std::string_view FirstLetters(std::string_view text, int count);
/// A text with spaces in place of whatever begins a new line.
std::string InOneLine(std::string_view text);
/// Of small letters and digits.
std::string RandomString(Random& random, int size);
/// Whether the name has only Latin letters, and as many of them.
bool CheckUserNameCount(std::string_view name, int min, int max);
/// Whether it is "09" and nine digits more. These may be Persian or Arabic ones.
bool CheckMobileNumber(std::string_view number);
