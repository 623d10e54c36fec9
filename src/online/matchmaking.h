#pragma once

#include "match/voyage.h"

#include <string_view>

class App;

/// Tells the voyage what has happened, does at once what it orders, and shows the screen that follows.
void Report(App& app, const Voyage::Event& event);

/// Leaves a seat behind that can be taken again, and ends the connection. Nobody comes into a room where the player was
/// alone. `why` is logged.
void LeaveRooms(App& app, std::string_view why);
