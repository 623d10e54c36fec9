#pragma once

#include <string>
#include <string_view>

/// As it may stand in an address or a form, whatever it holds.
std::string PercentEncoded(std::string_view text);
