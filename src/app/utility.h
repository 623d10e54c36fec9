#pragma once

#include <optional>
#include <string>
#include <string_view>
#include <vector>

class Random;
class SaveStore;

// Helpers for numbers and text. Only the first four are used so far.

/// Splits the text at each `sign`. Keeps empty parts.
std::vector<std::string_view> Split(std::string_view text, char sign);
/// For validating external data: throws std::invalid_argument with the text of the rule if it is not met.
void Require(bool met, std::string_view rule);

/// Returns nothing, and logs the text, if it is not an integer.
std::optional<int> ParseInteger(std::string_view text);
/// Reads a number that is saved as text; 0 if it is missing.
int SavedNumber(const SaveStore& save, std::string_view key);
/// `base` + `plus` × `level`.
float LinearSequence(int level, float base, float plus);
/// Returns true with this probability. Fractions of a percent are ignored.
bool GetChance(Random& random, float percent);
/// Consists of lower-case letters and digits.
std::string RandomString(Random& random, int size);
/// Whether the name consists of `min` to `max` Latin letters.
bool CheckUserNameCount(std::string_view name, int min, int max);
/// Whether it is "09" followed by nine digits, which may be Persian or Arabic.
bool CheckMobileNumber(std::string_view number);
