#pragma once

#include "match/voyage.h"
#include "online/realtime/records.h"

#include <string>

class App;

// Data stored on the device for returning to a match. It is updated during the match, because the game can be killed at
// any time.

void KeepTrace(App& app);
void ForgetTrace(App& app);

/// Adds the current possibility to return to a match to the event.
Voyage::Event WithWayBack(const App& app, Voyage::Event::What what);

/// The room of the match and its server. For a local room, the properties are stored as well.
struct Trace {
    std::string room, server;
    bool isOffline;
};
Trace FindTrace(const App& app);
realtime::Properties SavedOfflineRoom(const App& app);
