#include "backend/names.h"

#include "platform/guid.h"
#include "platform/preferences.h"

#include <fmt/format.h>

std::string PrefixGameId(std::string_view name) { return fmt::format("{}_{}", gameId, name); }

std::string UnprefixGameId(std::string_view name)
{
    return std::string(IsPrefixGameId(name) ? name.substr(gameId.size() + 1) : name);
}

bool IsPrefixGameId(std::string_view name)
{
    return name.starts_with(gameId) && name.substr(gameId.size()).starts_with('_');
}

std::string DeviceId(Preferences& secrets, std::string_view own)
{
    constexpr const char* key = "deviceId";
    const auto isNone = [](std::string_view id) { return id.empty() || id == "n/a"; };
    const std::string kept = secrets.Get(key).value_or("");
    if (!isNone(kept))
        return kept;
    const std::string made = isNone(own) ? NewGuid() : std::string(own);
    secrets.Set(key, made);
    return made;
}
