#pragma once

#include "board/records.h"

#include <optional>

class App;
class Context;

// What a player does with the fleet before a match. It is done at once; without a set-up board only the first does
// anything.

/// Every ship to another place, lying either way.
void DealFleet(App& app);
/// `middle`: where the ship in the hand is now.
void CarryShip(App& app, int ship, Vector middle);
/// False when it could not stay there and went elsewhere.
bool DropShip(App& app, int ship);
void TurnShip(App& app, int ship);
/// Looks for an opponent. Answers with the first ship that has no seat, if any: then the fleet stays here.
std::optional<int> StartSearch(App& app);

/// The player's fleet for the next match, or the bot's, in place of the one for a search that was cancelled.
void PublishFleet(Context& game, ShipData fleet);
