#pragma once

#include <string>
#include <vector>

/// The profile that the bot uses to look like a player.
struct FakeOnlinePlayerData {
    std::string username;
    int island = 0; ///< from 1
    int level = 0;
    std::string avatarKey;
    std::string frameKey;
    std::string titleKey;
    std::vector<std::string> weapons;   ///< keys, in slot order
    std::vector<std::string> shipSkins; ///< keys, in the order of `ShipSkin`
};
