#pragma once

#include "online/realtime/records.h"

#include <string_view>

class App;

/// Leaves a seat behind that can be taken again, and ends the connection. Nobody comes into a room where the player was
/// alone. `why` is logged.
void LeaveRooms(App& app, std::string_view why);

/// From a match that never began back to the set-up board, with a word to the player.
void EndFoundMatch(App& app);

/// Keeps on the device all that it takes to come back to the match.
void SaveMatch(App& app);
/// The table of the room in which the player was alone with the bot; empty when there is none.
realtime::Properties SavedOfflineRoom(const App& app);
void ForgetMatch(App& app);
