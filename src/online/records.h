#pragma once

#include "board/ships.h"

#include <map>
#include <string>
#include <vector>

/// What a match shows of a player.
struct PlayerPropertySpots {
    std::string username;
    int level = 0;
    std::string titleKey;
    std::string avatarKey;
    std::string frameKey;
    std::map<ShipSkin, std::string> shipSkins;
    std::vector<std::string> weapons; ///< keys, in the order of the slots
};

namespace data {

/// Whose profile it is: the player's on this device, or the opponent's, person or bot.
enum class PlayerPropertyOwner { Self, NonSelf };

} // namespace data
