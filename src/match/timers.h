#pragma once

#include <string_view>

class Context;
class Entities;

/// Named countdowns of a match, one per name. When a countdown reaches 0, its entity gets the flag `TimeOut` in the
/// same frame.
namespace TimerKeys {
constexpr std::string_view BotTurnPerAction = "BotTurnPerAction";
constexpr std::string_view BotClick = "BotClick";
} // namespace TimerKeys

/// Starts or restarts the countdown. It first decreases in the next frame.
void StartTimer(Context& game, std::string_view key, float seconds);

/// Does nothing if the countdown is not running.
void StopTimer(Context& game, std::string_view key);

/// For systems that are triggered by `TimeOut`: returns whether the countdown with this name has ended, and removes it.
bool TakeTimer(Context& game, const Entities& timers, std::string_view key);
