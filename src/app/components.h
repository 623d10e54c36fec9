#pragma once

#include "app/records.h"
#include "ecs/marks.h"

// One component a line, as a table.
// clang-format off
// Start-up and time, in seconds.
struct AppStart {};
struct DeltaTime : Message { float value; };                // since the last frame
struct Timer { float value; };                              // left
struct TimerKey { std::string value; static constexpr auto findOneBy = &TimerKey::value; };
struct Descending {};
struct TimeOut {};
struct TurnTimer { float value; };                          // left of the turn, on the player whose turn it is

struct FakeOnlineMatch {};                                  // the next one is against the bot, shown as a person
struct FakeOnlinePlayerDataSet { std::vector<FakeOnlinePlayerData> value; };

// The way into a match and back.
struct CancelMatchMaking {};
struct CancelMatchMakingButton : Message { SwitchEnum value; };
struct ResetGameContext {};
struct PauseInGame {};                                      // the way back to the match follows the reset
