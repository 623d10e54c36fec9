#pragma once

#include "board/records.h"
#include "board/set_up_board.h"
#include "ecs/marks.h"

#include <string>

// Ships are numbered 0 to 4, players 1 and 2. A tile is row * 8 + column on its own board. One component per line.
// clang-format off
struct SetUpFleet { SetUpBoard value; };                    // the player's fleet before a match

// The side that a player, tile or ship belongs to.
struct SelfPlayer {};
struct OtherPlayer {};
struct SelfPlayerTile {};
struct OtherPlayerTile {};
struct SelfPlayerShip {};
struct OtherPlayerShip {};

struct BoardInitialized {};                                 // on the entity of a player
struct PublishedFleet { ShipData value; };                  // on an entity of its own

// Tiles.
struct TileId { int value; static constexpr auto findAllBy = &TileId::value; };
struct ShipMarker { int value; };                           // id of the ship here, 5 if not known yet

// Shots and aim.
struct FireButton : Message {};
struct Destroyed {};                                        // a tile that was shot at, or a sunk ship
struct LastHitTile { int value; };
struct TileSelected {};
struct Center {};

// Ships.
struct ShipId { int value; static constexpr auto findAllBy = &ShipId::value; };
struct ShipVertical {};                                     // the head is at the top

// Ships on the board of a match.
struct InMatchTiles { std::vector<int> value; };            // head first
