#pragma once

#include "match/match_flow.h"
#include "online/realtime/records.h"

#include <string>

class App;

// Data stored on the device for returning to a match. It is updated during the match, because the game can be killed at
// any time.

void SaveResumeData(App& app);
void DeleteResumeData(App& app);

/// Adds the current possibility to return to a match to the event.
MatchFlow::Event WithInterruptedMatch(const App& app, MatchFlow::Event::What what);

/// The room of the match and its server. For a local room, the properties are stored as well.
struct ResumeData {
    std::string room, server;
    bool isOffline;
};
ResumeData LoadResumeData(const App& app);
realtime::Properties SavedOfflineRoom(const App& app);
