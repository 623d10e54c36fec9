#include "backend/update_rules.h"

#include "app/utility.h"

#include <strings.h>

#include <algorithm>
#include <string>
#include <vector>

namespace {

std::vector<std::string> Split(std::string_view text, char sign)
{
    std::vector<std::string> parts;
    for (std::size_t end = 0; end != text.npos; text.remove_prefix(end == text.npos ? 0 : end + 1)) {
        end = text.find(sign);
        parts.emplace_back(text.substr(0, end));
    }
    return parts;
}

bool Is(const std::string& text, const char* word) { return strcasecmp(text.c_str(), word) == 0; }

std::optional<int> ReadBuildId(std::string_view text)
{
    while (text.starts_with(' '))
        text.remove_prefix(1);
    while (text.ends_with(' '))
        text.remove_suffix(1);
    return ParseInteger(text);
}

/// An unknown condition reads as "LessThan".
bool Holds(const std::string& condition, int buildId, int version)
{
    if (Is(condition, "EqualTo"))
        return buildId == version;
    return Is(condition, "GreaterThan") ? buildId > version : buildId < version;
}

} // namespace

std::optional<UpdateTypeEnum> JudgeBuild(std::string_view rules, int buildId)
{
    bool isForced = false, isOffered = false;
    for (const std::string& rule : rules.empty() ? std::vector<std::string>() : Split(rules, '#')) {
        const auto parts = Split(rule, '-'); // the variable, the condition, the build, the update
        const auto version = parts.size() < 4 ? std::nullopt : ReadBuildId(parts[2]);
        if (!version)
            return std::nullopt;
        const bool holds = Holds(parts[1], buildId, *version);
        isForced = isForced || (holds && Is(parts[3], "ForceUpdate"));
        isOffered = isOffered || (holds && Is(parts[3], "OptionalUpdate"));
    }
    return isForced ? UpdateTypeEnum::ForceUpdate : isOffered ? UpdateTypeEnum::OptionalUpdate : UpdateTypeEnum::None;
}
