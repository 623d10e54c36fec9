#pragma once

/// The ships a skin is made for, in the order in which skins are listed. It is not the order of ship ids.
enum class ShipSkin { Korvane, Submarine, Carrier, Destroyer, Cruiser };
