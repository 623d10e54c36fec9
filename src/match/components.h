#pragma once

#include "board/records.h"
#include "ecs/marks.h"

#include <memory>

struct MatchFacts;

// Players are numbered 1 and 2. One component per line.
// clang-format off

// The players of a match.
struct PlayerID { int value; static constexpr auto findOneBy = &PlayerID::value; };
struct Bot {};

// Turns.
struct Turn { int value; };                                 // shots left; on the player whose turn it is
struct ShotOnItsWay {};                                     // the room has not confirmed the player's last shot yet
struct OpponentAway { float value; };                       // seconds left for the opponent to return

// Shots.
struct FiredTiles : Message { FiredTilesData value; };

// Joining a match.
struct RoomPropertiesThatChanged {};                        // can be set at the end of a frame; handled in the next
struct RoomMatch { std::shared_ptr<const MatchFacts> value; };  // set when both fleets are known

// The end of a match.
struct MatchFinished {};
struct Winner {};
struct Loser {};
