#pragma once

#include "board/records.h"

class App;

// What a player does in a match. The game acts on it in its next frame; without a match nothing happens.

/// `place` lies on the opponent's board, in its units.
void AimAt(App& app, Vector place);
/// Turns the weapon in hand.
void NextPattern(App& app);
void Fire(App& app);
void QuitMatch(App& app);
