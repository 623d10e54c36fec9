#pragma once

#include "board/ships.h"

#include <map>
#include <string>
#include <vector>

/// The profile of a player, as shown in a match.
struct PlayerPropertySpots {
    std::string username;
    int level = 0;
    std::string titleKey;
    std::string avatarKey;
    std::string frameKey;
    std::map<ShipSkin, std::string> shipSkins;
    std::vector<std::string> weapons; ///< keys, in slot order
};

namespace data {

/// The player of this device, or the opponent (a person or the bot).
enum class PlayerPropertyOwner { Self, NonSelf };

} // namespace data
