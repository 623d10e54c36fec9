#pragma once

#include "match/match_flow.h"

#include <string_view>

class App;

/// Passes the event to `MatchFlow`, executes the resulting actions, and shows the screen for the new stage.
void Report(App& app, const MatchFlow::Event& event);

/// Leaves the room and disconnects. Keeps the seat if there is a match to return to. If the player was alone, nobody
/// else can join the room afterwards. `why` is logged.
void LeaveRooms(App& app, std::string_view why);
