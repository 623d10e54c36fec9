#pragma once

class App;

// The steps towards a match: island, boosters, weapons, fleet. Each returns false, after informing the player, if it is
// not possible to continue.

/// From the menu, or from the result of a match.
bool Play(App& app, int island);
/// Plays on the island of the last match again.
bool PlayAgain(App& app);
/// Checks the fee again, because the player may have spent coins in the meantime.
bool LeaveBoosters(App& app);
/// Continues to the fleet if the player has selected enough weapons.
bool LeaveWeapons(App& app);
