#pragma once

#include <optional>
#include <string>
#include <string_view>
#include <vector>

class Random;
class SaveStore;

// Small rules of numbers and texts. The game asks for the first four, and for no other yet.

/// What stands between the signs: one part more than there are signs.
std::vector<std::string_view> Split(std::string_view text, char sign);
/// For data from outside: throws std::invalid_argument with the rule that is broken.
void Require(bool met, std::string_view rule);

/// None, and a word in the log, for what is no whole number.
std::optional<int> ParseInteger(std::string_view text);
/// Of a number that is saved as a text; 0 when there is none.
int SavedNumber(const SaveStore& save, std::string_view key);
/// `base` at level 0, and `plus` more with each level.
float LinearSequence(int level, float base, float plus);
/// True in so many of a hundred cases. A part of a percent does not count.
bool GetChance(Random& random, float percent);
/// Of small letters and digits.
std::string RandomString(Random& random, int size);
/// Whether the name has only Latin letters, and as many of them.
bool CheckUserNameCount(std::string_view name, int min, int max);
/// Whether it is "09" and nine digits more. These may be Persian or Arabic ones.
bool CheckMobileNumber(std::string_view number);
