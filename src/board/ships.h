#pragma once

#include "board/game_config.h"

#include <algorithm>
#include <array>

/// The kinds of ships in the order in which profiles list them. It is not the order of ship ids.
enum class ShipSkin { Korvane, Submarine, Carrier, Destroyer, Cruiser };

struct ShipKind {
    const char* name;    ///< of its pictures, and on the screens
    int length;          ///< in tiles
    ShipSkin skin;       ///< by which profiles know what it wears, and
    const char* profile; ///< the name of that in their texts
    const char* store;   ///< of its paint schemes
};

/// The five ships of a fleet, by their ids. Whatever lists ships takes them from here.
inline constexpr std::array<ShipKind, GameConfig::ShipCount> shipKinds{{
    {"destroyer", 2, ShipSkin::Destroyer, "Destroyer", "shipDestroyerItem"},
    {"submarine", 3, ShipSkin::Submarine, "Submarine", "shipSubmarineItem"},
    {"cruiser", 3, ShipSkin::Cruiser, "Cruiser", "shipCrusierItem"},
    {"korvane", 4, ShipSkin::Korvane, "Korvane", "shipKorvaneItem"},
    {"carrier", 5, ShipSkin::Carrier, "Carrier", "shipCarrierItem"},
}};

inline const ShipKind& KindOf(ShipSkin skin) { return *std::ranges::find(shipKinds, skin, &ShipKind::skin); }
