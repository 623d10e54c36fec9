#pragma once

class Random;

// Decides who has the first turn. A streak is the number of consecutive wins, or negative for losses.

constexpr int longestStreak = 20; ///< longer streaks make no difference

/// For two people: draws player 1 or 2. The one with the worse streak is more likely.
int DrawFirstPlayer(int streakOfOne, int streakOfTwo, Random& random);

/// For a match against the bot, which is player 2. The bot begins after several wins of the player, the player after
/// several losses.
int ChooseFirstPlayer(int streak, Random& random);
