#pragma once

#include "board/components.h"

/// The two boards of a match. Logic that is the same for both is a template with one of these as its parameter.
struct SelfSide {
    using Player = SelfPlayer;
    using Tile = SelfPlayerTile;
    using Ship = SelfPlayerShip;
};

struct OtherSide {
    using Player = OtherPlayer;
    using Tile = OtherPlayerTile;
    using Ship = OtherPlayerShip;
};
