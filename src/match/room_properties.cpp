#include "match/room_properties.h"

bool IsForSearch(std::string_view key, std::string_view value)
{
    constexpr std::size_t longestPool = 64;
    return (key == RoomPropertiesKey::MatchStart && value == "False") || (key == "IsDeveloperRoom" && value == "1") ||
        (key == "DeveloperPool" && value.size() <= longestPool);
}
