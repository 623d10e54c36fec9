#pragma once

#include <string>

/// The ships a skin is made for, in the order in which skins are listed. It is not the order of ship ids.
enum class ShipSkin { Korvane, Submarine, Carrier, Destroyer, Cruiser };

namespace data {

/// What the information panel of a weapon shows.
struct WeaponInfo {
    std::string weaponName; ///< id of the text
    int loadTime = 0;       ///< turns
    int startup = 0;        ///< turns
    std::string weaponSmallImage;
    std::string feelObjectAddress;
};

} // namespace data
