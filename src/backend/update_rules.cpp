#include "backend/update_rules.h"

#include "app/utility.h"

#include <strings.h>

#include <algorithm>
#include <string>
#include <vector>

namespace {

bool Is(std::string_view text, const char* word) { return strcasecmp(std::string(text).c_str(), word) == 0; }

std::optional<int> ReadBuildId(std::string_view text)
{
    while (text.starts_with(' '))
        text.remove_prefix(1);
    while (text.ends_with(' '))
        text.remove_suffix(1);
    return ParseInteger(text);
}

/// Unknown conditions are treated as "LessThan".
bool Holds(std::string_view condition, int buildId, int version)
{
    if (Is(condition, "EqualTo"))
        return buildId == version;
    return Is(condition, "GreaterThan") ? buildId > version : buildId < version;
}

} // namespace

std::optional<UpdateTypeEnum> CheckBuild(std::string_view rules, int buildId)
{
    bool isForced = false, isOffered = false;
    for (const std::string_view rule : rules.empty() ? std::vector<std::string_view>() : Split(rules, '#')) {
        const auto parts = Split(rule, '-'); // variable, condition, build, update
        const auto version = parts.size() < 4 ? std::nullopt : ReadBuildId(parts[2]);
        if (!version)
            return std::nullopt;
        const bool holds = Holds(parts[1], buildId, *version);
        isForced = isForced || (holds && Is(parts[3], "ForceUpdate"));
        isOffered = isOffered || (holds && Is(parts[3], "OptionalUpdate"));
    }
    return isForced ? UpdateTypeEnum::ForceUpdate : isOffered ? UpdateTypeEnum::OptionalUpdate : UpdateTypeEnum::None;
}
