#pragma once

#include "board/weapon_patterns.h"

#include <string>
#include <string_view>
#include <vector>

/// The number of special weapons that a player can take into a match.
constexpr int WeaponSlots = 4;

/// A weapon as defined in the game data. Times are in turns of its owner.
struct WeaponData {
    std::string key;
    std::shared_ptr<WeaponPatterns> patterns;
    int loadTime; ///< after a shot, from 1
    int startup;
};

/// Reads the weapons in `json`, in order. Invalid ones are logged and ignored. Each weapon must have a unique shape of
/// at least two tiles, because a match identifies weapons by their shapes.
///
/// A pattern is drawn row by row: '#' is a covered tile, '@' the centre, which is also covered, and '.' a free tile.
/// Tiles keep that order.
std::vector<WeaponData> ReadWeapons(std::string_view json);
