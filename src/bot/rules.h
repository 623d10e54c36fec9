#pragma once

#include "board/game_config.h"

class Random;

/// The bot's strength, from 0.05 to 0.95, against a player with this streak: matches won in a row, below 0 those lost.
float CalculateBotDifficulty(int streak);

/// The chance that the bot lets the player win: lower after matches won, higher after matches lost. So everybody wins
/// about 6 of 10, and 7 of 10 people win their first one.
float CalculateYieldChance(float difficulty);

/// How lucky the bot is, for `ChooseShot`: it has one hit for two of a player who should win, and else three.
int CalculateBotLuck(int hits, int playersHits, bool playerShouldWin);

/// How many seconds the bot takes for its next shot: 3 to 5, and near the end of its turn an equal share for each
/// action that is left.
float GetRandomTime(float turnSecondsLeft, int actionsLeft, Random& random);

// The bot's finger, from tile to tile of the player's board.

constexpr float SecondsPerTile = 1.f / GameConfig::BotDragSpeed;

/// In rows plus columns.
int DragDistance(int from, int to);
/// Whether the aim can be dragged this far when the shot falls in so many seconds.
bool CanDrag(int distance, float secondsLeft);
/// When the bot clicks instead: not at once, and in time for the shot.
float GetClickTime(float secondsLeft, Random& random);
/// Diagonally as long as both rows and columns are left.
int NextOnTheWay(int from, int to);
