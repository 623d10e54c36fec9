#pragma once

#include "board/game_config.h"

class Random;

/// The bot's difficulty, from 0.05 to 0.95, for a player with this streak: consecutive wins, or negative for losses.
float CalculateBotDifficulty(int streak);

/// The probability that the bot lets the player win. It decreases with wins and increases with losses, so that players
/// win about 60% of their matches, and 70% of their first ones.
float CalculateYieldChance(float difficulty);

/// The bot's luck for `ChooseShot`. The bot gets one hit for every two of the player if the player should win,
/// otherwise three.
int CalculateBotLuck(int hits, int playersHits, bool playerShouldWin);

/// The duration of the bot's next action: 3 to 5 seconds, or an equal share of the remaining time near the end of the
/// turn.
float GetRandomTime(float turnSecondsLeft, int actionsLeft, Random& random);

// Movement of the bot's aim on the player's board.

constexpr float SecondsPerTile = 1.f / GameConfig::BotDragSpeed;

/// In rows plus columns.
int DragDistance(int from, int to);
/// Whether the aim can be dragged this distance before the shot, which is due in `secondsLeft`.
bool CanDrag(int distance, float secondsLeft);
/// When to click instead of dragging: not immediately, but before the shot.
float GetClickTime(float secondsLeft, Random& random);
/// Moves diagonally until the row or the column matches.
int NextOnTheWay(int from, int to);
