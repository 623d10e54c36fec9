#pragma once

#include <string_view>

/// The fixed numbers of a match. Times are in seconds, lengths in board units, where a tile is `CellSize` wide.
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
constexpr float LongestAbsence = 60; // of a player from a match, which he then has lost
constexpr float LongestArrival = 15; // of both fleets in a found match
constexpr float SecondsToBoard = 5;  // that the screens take from a found match to its first turn

constexpr std::string_view Default = "Default"; // the key of the weapon that everybody has
constexpr int DefaultWeaponCenter = 27;
constexpr int BotDragSpeed = 4; // tiles a second

constexpr std::string_view DefaultUsername = "کاربر مهمان"; // "guest user"

} // namespace GameConfig
