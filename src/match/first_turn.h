#pragma once

class Random;

// Who begins a match. A streak counts matches won in a row, below 0 those lost.

constexpr int longestStreak = 20; ///< won or lost; a longer one makes no difference

/// Between two players: the one with the worse streak is the likelier one. Gives 1 or 2.
int DrawFirstPlayer(int streakOfOne, int streakOfTwo, Random& random);

/// Against the bot, which is player 2: it begins after a run of victories, the player after a run of defeats.
int ChooseFirstPlayer(int streak, Random& random);
