#pragma once

#include "ecs/entity.h"

#include <string_view>

class App;

/// The entity that says in which mode the coming match is played. Without a flag on it, it is online.
Entity GetModeLogicEntity(App& app);

/// Leaves a seat behind that can be taken again, and ends the connection. Nobody comes into a room where the player was
/// alone. `why` is logged.
void LeaveRooms(App& app, std::string_view why);

/// From a search that came to nothing back to the set-up board, with a fresh fleet.
void ReturnToBoardSetUp(App& app);

/// Whether the room holds a match: before both fleets are there, neither player has anything to come back to.
bool HasBothFleets(const App& app);

/// From a match that never began back to the set-up board, with a word to the player.
void EndFoundMatch(App& app);

/// Keeps on the device all that it takes to come back to the running match. What is being restored is kept already.
void SaveMatch(App& app);
void ForgetMatch(App& app);
