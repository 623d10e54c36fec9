#pragma once

#include "board/records.h"
#include "ecs/marks.h"
#include "match/records.h"

#include <string>

// Players are 1 and 2, ships 0 to 4. One component a line, as a table.
// clang-format off

// The players of a match.
struct Player {};
struct PlayerID { int value; static constexpr auto findOneBy = &PlayerID::value; };
struct PlayerUserID { std::string value; static constexpr auto findOneBy = &PlayerUserID::value; };
struct Human {};
struct ForPlayer {};                                        // on a request to show the aim: the player's own

// Turns.
struct Turn { int value; };                                 // actions left, on the player whose turn it is
struct ShotsLeft { int value; };                            // the same, less the shots that are still on their way
struct DecreseTurn : Message {};
struct ChangeTurn : Message {};
struct ChangeTurnForView : Momentary { std::string value; };

// Shots.
struct FireConfirmed : Momentary {};
struct FiredTiles { FiredTilesData value; };
struct CheckIfEntireShipIsDestroyed : Momentary {};         // on a tile that was just hit
struct EntireShipExploded : Momentary {};
struct LastFoundShip { int value; };
struct LastVerifiedClick {};
struct ShipDirection { data::ShipDirection value; };
struct PlayFeel : Momentary { TileAnimationType value; };
struct PlayReconnectFeel : Momentary { TileReconnectAnimationType value; };
struct CachedReconnectFeel { TileReconnectAnimationType value; };   // waits until the board is shown
struct CachedShipExploded {};                               // waits until the board is shown

// From the set-up board into a match.
struct Game {};
struct FindMatch {};
struct MatchMap { std::string value; };
struct MatchMode { std::string value; };
struct GoInGame {};
struct GoToGameBoardSignalSent {};
struct MatchStarted {};
struct RoomPropertiesThatChanged { std::string key; std::string value; };

// The end of a match: candidates as a device sees it, then the result that the room holds.
struct CandidateWinner {};
struct CandidateLoser {};
struct PendingMatchFinish {};                               // the room's owner waits for an answer before the result
struct MatchFinished {};
struct Winner {};
struct Loser {};
struct GoToMatchResult : Message {};

// Leaving and losing the connection.
struct SelfPlayerWantToQuiteGame : Message { int value; };  // the player's id
struct PlayerQuiteGame : Message { int value; };            // the player's id
struct LeftMatch : Momentary {};
struct DisConnectWin : Message {};
struct DisConnectLose : Message {};
struct DisConnectInGame {};
struct DisConnectInMatchMaking {};
struct PauseInMatchMaking {};                               // in the Core context: the set-up board follows the reset

// Cleaning up after a match.
struct CleanUpGame : Momentary { GameCleanUp value; };
struct RemoveGameMode : Momentary {};
struct ResetGameEntity {};
struct ResetShipGameObjects {};
struct ResetTileGameObjects {};
struct GameContextResetFinished {};
struct GoToMainMenu {};
