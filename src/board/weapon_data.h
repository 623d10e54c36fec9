#pragma once

#include "board/weapon_patterns.h"

#include <string>
#include <string_view>
#include <vector>

/// How many special weapons a player brings to a match.
constexpr int WeaponSlots = 4;

/// What the game's data say of a weapon. Times are turns of its owner.
struct WeaponData {
    std::string key;
    std::shared_ptr<WeaponPatterns> patterns;
    int loadTime; ///< after a shot, from 1
    int startup;  ///< before it may fire at all, the owner's first turn counted: 0 and 1 are ready in that one. Never
                  ///< above `loadTime`
};

/// The weapons of `json`, in its order. One that is not sound is logged and left out: a match tells weapons by their
/// shapes, so each has its own, of two tiles or more.
///
/// A pattern is drawn row by row: '#' is a covered tile, '@' the covered centre, '.' an open one. Tiles keep that
/// order.
std::vector<WeaponData> ReadWeapons(std::string_view json);
