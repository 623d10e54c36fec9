#include "match/room_values.h"

#include "board/game_config.h"
#include "platform/json.h"

#include <algorithm>

namespace {

/// Returns the value if it has the right type and passes the check.
template <class T, class Check>
std::optional<T> Parse(std::string_view text, Check isSound)
{
    auto value = ReadJson<T>(text);
    return value && std::ranges::all_of(*value, isSound) ? value : std::nullopt;
}

} // namespace

std::optional<int> ParsePlayerId(std::string_view text)
{
    const auto id = ReadJson<int>(text);
    return id == 1 || id == 2 ? id : std::nullopt;
}

std::string ToJson(const std::vector<int>& tiles) { return nlohmann::json(tiles).dump(); }

std::optional<std::vector<int>> ParseTiles(std::string_view text)
{
    return Parse<std::vector<int>>(text, [](int tile) { return tile >= 0 && tile < GameConfig::TileCount; });
}

std::string ToJson(const std::map<std::string, int>& coolDowns) { return nlohmann::json(coolDowns).dump(); }

std::optional<std::map<std::string, int>> ParseCoolDowns(std::string_view text)
{
    return Parse<std::map<std::string, int>>(text, [](const auto& weapon) { return weapon.second >= 0; });
}
