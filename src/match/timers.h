#pragma once

#include <string_view>

class Context;
class Entities;

/// The countdowns of a match. One runs for each name; its entity gets `TimeOut` in the frame in which it reaches 0,
/// and whoever waited for that takes it.
namespace TimerKeys {
constexpr std::string_view BotTurnPerAction = "BotTurnPerAction";
constexpr std::string_view BotClick = "BotClick";
} // namespace TimerKeys

/// Starts the countdown anew, whether it was running or not. Its first step down is in the next frame.
void StartTimer(Context& game, std::string_view key, float seconds);

/// Does nothing when it is not running.
void StopTimer(Context& game, std::string_view key);

/// For a system that `TimeOut` wakes: whether the countdown of this name is among those that ran out. It is then gone.
bool TakeTimer(Context& game, const Entities& timers, std::string_view key);
