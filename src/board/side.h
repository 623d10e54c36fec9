#pragma once

#include "board/components.h"

/// The two boards of a match. What happens alike on both is written once, as a template over one of these.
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
