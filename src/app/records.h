#pragma once

#include <string>
#include <vector>

/// Who the bot pretends to be.
struct FakeOnlinePlayerData {
    std::string username;
    int island = 0; ///< from 1
    int level = 0;
    std::string avatarKey;
    std::string frameKey;
    std::string titleKey;
    std::vector<std::string> weapons;   ///< keys, in the order of the slots
    std::vector<std::string> shipSkins; ///< keys, in the order of `ShipSkin`
};
