#include "online/room_rights.h"

#include "board/geometry.h"
#include "online/room_properties.h"

#include <algorithm>
#include <nlohmann/json.hpp>

using namespace RoomPropertiesKey;

namespace {

/// The player as whom the writer plays: 1 or 2. Once a player has told the room a user id, the seat is that user's,
/// whoever else has come or gone.
int PlayerOf(const realtime::Writer& writer, const realtime::Properties& room)
{
    for (int player = 1; player <= 2; ++player)
        if (const std::string* id = room.Find(UserId[player - 1]); id && *id == writer.userId)
            return player;
    return writer.place;
}

bool IsShotOf(int player, const std::string& text)
{
    const auto shot = nlohmann::json::parse(text, nullptr, false);
    return shot.is_object() && shot.value("SenderId", nlohmann::json()) == player;
}

} // namespace

bool MayWriteRoomProperty(const realtime::Writer& writer, const realtime::Properties& room,
                          const realtime::Properties::Entry& written)
{
    const auto& [key, value] = written;
    const int self = PlayerOf(writer, room);
    const auto isFor = [&key = key](const ByPlayer& keys, int player) { return key == keys.at(player - 1); };
    if (self != 1 && self != 2)
        return false;
    if (std::ranges::count(UserId, key))
        return isFor(UserId, self) && value == writer.userId;
    for (const ByPlayer& keys : {Streak, Ships, WeaponsCoolDown})
        if (std::ranges::count(keys, key))
            return isFor(keys, self);
    if (std::ranges::count(DestroyedTiles, key))
        return isFor(DestroyedTiles, OpponentOf(self));
    if (key == Fire)
        return IsShotOf(self, value);
    if (key == DisableWeapons || key == QuiteGame)
        return value == std::to_string(self);
    return writer.isOwner;
}
