#pragma once

#include <map>
#include <string_view>

/// The contents of the files in assets/data, by name without extension ("weapons"). They are compiled into the program.
const std::map<std::string_view, std::string_view>& DataFiles();
