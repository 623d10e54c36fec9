#pragma once

class App;

// The way towards a match: island, boosters, weapons, fleet. Each step answers false when something stands in the way,
// and the player is told.

/// From the menu or from a result, which ends here.
bool Play(App& app, int island);
/// On the island of the last match.
bool PlayAgain(App& app);
/// The price is looked at once more: boosters cost gems, but the shop is near.
bool LeaveBoosters(App& app);
/// On to the fleet, with as many weapons as the match takes.
bool LeaveWeapons(App& app);
