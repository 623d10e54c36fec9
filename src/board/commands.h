#pragma once

#include "board/records.h"

#include <optional>

class App;
class Context;

// Player actions on the fleet before a match. They take effect immediately. Without a set-up board, only `DealFleet`
// does anything.

/// Places all ships at random.
void DealFleet(App& app);
/// `middle`: the current position of the dragged ship.
void CarryShip(App& app, int ship, Vector middle);
/// Returns false if the ship did not fit and was placed elsewhere.
bool DropShip(App& app, int ship);
void TurnShip(App& app, int ship);
/// Starts searching for an opponent. If a ship has no place, returns the first such ship and does not start.
std::optional<int> StartSearch(App& app);

/// Sets the fleet of the player or the bot for the next match, replacing that of a cancelled search.
void PublishFleet(Context& game, ShipData fleet);
