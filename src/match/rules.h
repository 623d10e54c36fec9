#pragma once

class Context;
class SaveStore;

// What several parts of a match ask and do alike.

/// Whether the room has given the match a result.
bool IsDecided(const Context& game);

/// Whether both boards stand and nobody has won.
bool IsRunning(Context& game);

/// How many matches the player has won in a row; below 0, how many were lost.
int SavedStreak(const SaveStore& save);
