#pragma once

#include "board/records.h"
#include "ecs/marks.h"

#include <memory>

struct MatchFacts;

// Players are 1 and 2, ships 0 to 4. One component a line, as a table.
// clang-format off

// The players of a match.
struct PlayerID { int value; static constexpr auto findOneBy = &PlayerID::value; };
struct Bot {};

// Turns.
struct Turn { int value; };                                 // actions left, on the player whose turn it is
struct ShotOnItsWay {};                                     // his last one, which the room has not answered yet
struct OpponentAway { float value; };                       // seconds that the opponent has left to come back

// Shots.
struct FiredTiles : Message { FiredTilesData value; };

// From the set-up board into a match.
struct RoomPropertiesThatChanged {};                        // may be told at the end of a frame, and is read in the next
struct RoomMatch { std::shared_ptr<const MatchFacts> value; };  // as the room has it, once both fleets are there

// The end of a match.
struct MatchFinished {};
struct Winner {};
struct Loser {};
