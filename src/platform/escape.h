#pragma once

#include <string>
#include <string_view>
#include <utility>
#include <vector>

/// Encodes the values for a URL or a form: "amount=500&note=a%20b".
std::string ToQuery(const std::vector<std::pair<std::string, std::string>>& values);

/// Percent-encodes arbitrary text for use in a URL or a form.
std::string PercentEncoded(std::string_view text);
