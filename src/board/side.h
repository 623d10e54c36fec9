#pragma once

#include "board/components.h"
#include "match/components.h"

/// The two boards of a match. What happens alike on both is written once, as a template over one of these.
struct SelfSide {
    using Player = SelfPlayer;
    using Tile = SelfPlayerTile;
    using Ship = SelfPlayerShip;
    using ShipsAppearance = SetActive;
    static constexpr auto hit = TileReconnectAnimationType::HitSelf;
};

struct OtherSide {
    using Player = OtherPlayer;
    using Tile = OtherPlayerTile;
    using Ship = OtherPlayerShip;
    using ShipsAppearance = SetNotActive;
    static constexpr auto hit = TileReconnectAnimationType::HitOpponent;
};
