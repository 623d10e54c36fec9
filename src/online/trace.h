#pragma once

#include "match/voyage.h"
#include "online/realtime/records.h"

#include <string>

class App;

// What the device keeps of a match while it lasts. It is kept as the match goes on, because a device may end the game
// without a word.

void KeepTrace(App& app);
void ForgetTrace(App& app);

/// The event, with the way back into the match that there is now.
Voyage::Event WithWayBack(const App& app, Voyage::Event::What what);

/// The room of the match, and the server that has it. The room on this device is kept with its table.
struct Trace {
    std::string room, server;
    bool isOffline;
};
Trace FindTrace(const App& app);
realtime::Properties SavedOfflineRoom(const App& app);
