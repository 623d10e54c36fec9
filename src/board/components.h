#pragma once

#include "board/records.h"
#include "ecs/marks.h"

#include <string>
#include <utility>

class Entity;

// Ships are 0 to 4, players 1 and 2, a tile is row * 8 + column on its own board. One component a line, as a table.
// clang-format off

// The two sides, on players, tiles and ships.
struct SelfPlayer {};
struct OtherPlayer {};
struct SelfPlayerTile {};
struct OtherPlayerTile {};
struct BoardSetUpTile {};
struct SetUpTile {};
struct SelfPlayerShip {};
struct OtherPlayerShip {};
struct BoardSetUpShip {};

// What a player's entity knows of its board.
struct BoardInitialized {};
struct DestroyedTilesSet {};
struct DestroyedShipsSet {};
struct PlayerShipDataToPhoton { ShipData value; };
struct PlayerShipDataFromPhoton { ShipData value; };
struct PlayerStreak { int value; };                         // matches won in a row; below 0, lost in a row
struct PlayerStreakFromPhoton { int playerId; int streak; };
struct PlayerUserIDFromPhoton { int playerId; std::string userId; };
struct PlayerHasEnoughCoins : Momentary {};
struct PlayerDoesntHaveEnoughCoins : Momentary {};

// Tiles.
struct Tile {};
struct TileId { int value; static constexpr auto findAllBy = &TileId::value; };
struct TilePosition { Vector value; };
struct TilesViewsInitialized : Momentary {};
struct ShipMarker { int value; };                           // the ship on this tile
struct TileHashur : Momentary { HashurColor value; };
struct CleanUpTile : Momentary { TileCleanUp value; };
struct ResetTileView : Momentary {};

// Shots and aim.
struct FireButton : Message {};
struct Hit : Momentary {};                                  // fired at just now, with or without a ship
struct Destroyed {};                                        // a tile that was fired at, a ship that sank
struct LastHitTile { int value; };
struct TileClicked : Momentary {};
struct TileSelected {};
struct Center {};
struct MoveWeaponByPosition { Vector value; };              // on the opponent's board
struct MoveWeaponByID { int value; };                       // the tile that the weapon's centre goes to

// The set-up board as a whole.
struct CleanUpInBoardSetUp : Message {};
struct BoardIsNotComplete : Momentary {};

// Ships.
struct Ship {};
struct ShipId { int value; static constexpr auto findAllBy = &ShipId::value; };
struct ShipLength { int value; };
struct ShipType { int value; };                             // the length again, as the geometry of its picture
struct ShipFleetType { FleetType value; static constexpr auto findAllBy = &ShipFleetType::value; };
struct ShipHorizontal {};                                   // its head is on the left
struct ShipVertical {};                                     // its head is at the top
struct ShipsHeadIsOnTile { int value; };
struct ShipsTailIsOnTile { int value; };

// Where a ship is shown.
struct ShipGameObject { std::string value; };
struct BoardGameObject { std::string value; };
struct BoardBorderGameObject { std::string value; };
struct ShipsViewsInitialized : Momentary {};
struct ChangeParent { Parent value; };
struct ShipOriginPosition { Vector value; };                // its rest place in the dock
struct ShipLocalPosition { Vector value; };
struct ShipPositionOnBoard { Vector value; };               // where it is now: sitting, in the hand or in the dock
struct SetActive : Momentary {};
struct SetNotActive : Momentary {};
struct SitOnBoardView : Momentary {};
struct ShipReturnToOrigin {};
struct ShipReturnToOriginForView : Momentary {};
struct PlayShipFeel : Momentary { ShipAnimationType value; };
struct ResetShipView : Momentary {};

// Dragging a ship and letting it go.
struct ShipClicked : Momentary {};
struct ShipDragBegan {};
struct ShipDragDeltaPosition { Vector value; };             // since the last step
struct ShipDragEnded {};
struct ShipPositionChanged : Momentary {};
struct ShipHeadPosition { Vector value; };                  // the centre of its first tile
struct ShipTailPosition { Vector value; };
struct EnableSetPosition {};
struct DoNotCheckIfShipCanSitHere {};
struct CanSitOnBoard : Momentary {};
struct DidSitOnBoard : Momentary {};
struct EnableSavingLatestValues {};
struct SavedShipPlaceOnBoard { std::vector<int> value; };   // tiles, head first
struct SavedShipPositionOnBoard { Vector value; };
struct CleanUpShip : Momentary { ShipCleanUp value; };

// Turning a ship.
struct StartRotation {};
struct RotateTo { std::vector<Entity> value; };             // tiles, head first
struct RotateForView {};
struct ShipNotRotatable : Momentary { RotationFailDirection value; };
struct PossibleTilesForHorizontalRotation : Momentary { std::vector<std::vector<Entity>> value; };
struct PossibleTilesForVerticalRotation : Momentary { std::vector<std::vector<Entity>> value; };

// Dealing ships at random.
struct RandomAll : Message {};
struct RandomSingle : Momentary {};
struct RotateForRandomSingle {};
struct ChosenPositionForRandomSingle { std::pair<int, int> value; };    // the tiles of head and tail
struct OrientationForRandomSingle { Orientation value; };
struct ChosenPositionForRandomAll { std::pair<int, int> value; };
struct SetUpByRandom {};
struct RotateForRandom { std::vector<int> value; };         // ships still to turn

// A fleet on the board of a match.
struct AddedShipData : Momentary {};
struct InMatchTiles { std::vector<int> value; };            // head first
struct InMatchPosition { Vector value; };
