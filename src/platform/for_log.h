#pragma once

#include <fmt/format.h>

#include <string>
#include <string_view>

/// Makes untrusted text safe to log: quoted, on one line, without control characters, and short.
inline std::string ForLog(std::string_view text)
{
    constexpr std::size_t longest = 120; // bytes
    return fmt::format("{:?}{}", text.substr(0, longest), text.size() > longest ? "…" : "");
}
