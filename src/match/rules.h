#pragma once

#include "ecs/entity.h"

class Context;
class SaveStore;

// What several parts of a match ask and do alike.

/// Whether an interrupted match is being rebuilt from its room. Until it stands, nothing is decided or published.
bool IsRestoring(const Context& game);

/// Whether the room has given the match a result.
bool IsDecided(const Context& game);

/// Whether both fleets are known and nobody has won: from here on a match can be left and come back to.
bool IsRunning(Context& game);

Entity OpponentOf(Context& game, Entity player);

/// This device's verdict, which the room's owner makes the result. The first one stands.
void ProposeLoser(Context& game, Entity loser);

/// The verdict on a player who has gone. The turn ends with it, whoever has it.
void ProposeDeserter(Context& game, Entity deserter);

/// How many matches the player has won in a row; below 0, how many were lost.
int SavedStreak(const SaveStore& save);
