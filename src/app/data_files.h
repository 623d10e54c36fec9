#pragma once

#include <map>
#include <string_view>

/// The text of each file in assets/data, by its bare name: "weapons". They are built into the program.
const std::map<std::string_view, std::string_view>& DataFiles();
