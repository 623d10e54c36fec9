#pragma once

#include <string_view>

/// The constants of a match. Times are in seconds, lengths in board units, where a tile is `CellSize` wide.
namespace GameConfig {

constexpr int PlayerCount = 2;

constexpr int BoardSize = 8;
constexpr int TileCount = BoardSize * BoardSize;
constexpr int CellSize = 85;
constexpr int MinRow = 0, MaxRow = BoardSize - 1;
constexpr int MinColumn = 0, MaxColumn = BoardSize - 1;

constexpr int ShipCount = 5;

constexpr int TurnActionsCount = 3;
constexpr float PlayerTurnTime = 30;
constexpr float CancelReconnectDuration = 5;
constexpr float LongestAbsence = 60; // after this long without a connection, a player loses the match
constexpr float LongestArrival = 15; // time limit for both fleets to arrive after a match is found
constexpr float SecondsToBoard = 5;  // time that the screens take from finding a match to its first turn

constexpr std::string_view Default = "Default"; // key of the weapon that every player has
constexpr int DefaultWeaponCenter = 27;
constexpr int BotDragSpeed = 4; // tiles per second

constexpr std::string_view DefaultUsername = "کاربر مهمان"; // "guest user"

} // namespace GameConfig
