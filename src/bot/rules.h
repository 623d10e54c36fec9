#pragma once

class Random;

/// The bot's strength, from 0.05 to 0.95, against a player with this streak: matches won in a row, below 0 those lost.
float CalculateBotDifficulty(int streak);

/// How many seconds the bot takes for its next shot: 3 to 5, and near the end of its turn an equal share for each
/// action that is left.
float GetRandomTime(float turnSecondsLeft, int actionsLeft, Random& random);

/// Whether the aim can be dragged this far, in rows plus columns, when the shot falls in so many seconds.
bool CanDrag(int distance, float secondsLeft);
/// When the bot clicks instead: not at once, and in time for the shot.
float GetClickTime(float secondsLeft, Random& random);
