#pragma once

#include "board/records.h"
#include "board/set_up_board.h"
#include "ecs/marks.h"

#include <string>

// Ships are 0 to 4, players 1 and 2, a tile is row * 8 + column on its own board. One component a line, as a table.
// clang-format off
struct SetUpFleet { SetUpBoard value; };                    // the player's, before a match

// The two sides, on players, tiles and ships.
struct SelfPlayer {};
struct OtherPlayer {};
struct SelfPlayerTile {};
struct OtherPlayerTile {};
struct SelfPlayerShip {};
struct OtherPlayerShip {};

// What a player's entity knows of its board.
struct BoardInitialized {};
struct PublishedFleet { ShipData value; };

// Tiles.
struct TileId { int value; static constexpr auto findAllBy = &TileId::value; };
struct ShipMarker { int value; };                           // the ship on this tile; 5: one that still floats

// Shots and aim.
struct FireButton : Message {};
struct Destroyed {};                                        // a tile that was fired at, a ship that sank
struct LastHitTile { int value; };
struct TileSelected {};
struct Center {};

// Ships.
struct ShipId { int value; static constexpr auto findAllBy = &ShipId::value; };
struct ShipVertical {};                                     // its head is at the top

// A fleet on the board of a match.
struct InMatchTiles { std::vector<int> value; };            // head first
