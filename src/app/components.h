#pragma once

#include "app/records.h"
#include "ecs/marks.h"

// One component a line, as a table.
// clang-format off
// Time, in seconds.
struct DeltaTime : Message { float value; };                // since the last frame
struct Timer { float value; };                              // left
struct TimerKey { std::string value; static constexpr auto findOneBy = &TimerKey::value; };
struct TimeOut {};
struct TurnTimer { float value; };                          // left of the turn, on the player whose turn it is

struct FakeOnlinePlayerDataSet { std::vector<FakeOnlinePlayerData> value; };

struct ResetGameContext {};                                 // the match is thrown away at the end of the frame
