#pragma once

#include <string>
#include <string_view>
#include <utility>
#include <vector>

/// "amount=500&note=a%20b", in an address or a form.
std::string ToQuery(const std::vector<std::pair<std::string, std::string>>& values);

/// As it may stand in an address or a form, whatever it holds.
std::string PercentEncoded(std::string_view text);
