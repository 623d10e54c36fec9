#pragma once

#include "app/records.h"
#include "ecs/marks.h"

// One component per line.
// clang-format off
// Time, in seconds.
struct DeltaTime : Message { float value; };                // since the last frame
struct Timer { float value; };                              // remaining
struct TimerKey { std::string value; static constexpr auto findOneBy = &TimerKey::value; };
struct TimeOut {};
struct TurnTimer { float value; };                          // remaining in the turn; on the player whose turn it is

struct FakeOnlinePlayerDataSet { std::vector<FakeOnlinePlayerData> value; };

struct ResetGameContext {};                                 // reset the context at the end of the frame
