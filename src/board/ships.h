#pragma once

#include "board/game_config.h"

#include <algorithm>
#include <array>

/// The ship types in the order used by profiles, which differs from the order of ship ids.
enum class ShipSkin { Korvane, Submarine, Carrier, Destroyer, Cruiser };

struct ShipKind {
    const char* name;    ///< used in picture names and QML
    int length;          ///< in tiles
    ShipSkin skin;       ///< identifies the ship's skin in profiles
    const char* profile; ///< name of the ship in the text form of profiles
    const char* store;   ///< store that sells its paint schemes
};

/// The five ships of a fleet, by ship id. This is the only list of them.
inline constexpr std::array<ShipKind, GameConfig::ShipCount> shipKinds{{
    {"destroyer", 2, ShipSkin::Destroyer, "Destroyer", "shipDestroyerItem"},
    {"submarine", 3, ShipSkin::Submarine, "Submarine", "shipSubmarineItem"},
    {"cruiser", 3, ShipSkin::Cruiser, "Cruiser", "shipCrusierItem"},
    {"korvane", 4, ShipSkin::Korvane, "Korvane", "shipKorvaneItem"},
    {"carrier", 5, ShipSkin::Carrier, "Carrier", "shipCarrierItem"},
}};

inline const ShipKind& KindOf(ShipSkin skin) { return *std::ranges::find(shipKinds, skin, &ShipKind::skin); }
