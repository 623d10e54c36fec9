#include "online/commands.h"

#include "online/matchmaking.h"
#include "online/trace.h"

using Event = Voyage::Event;

void CancelSearch(App& app) { Report(app, {.what = Event::Cancelled}); }
void ReturnToMatch(App& app) { Report(app, {.what = Event::WentBack, .way = FindWayBack(app)}); }
void GiveReturnUp(App& app) { Report(app, {.what = Event::GaveUp, .way = FindWayBack(app)}); }
void HaveRead(App& app) { Report(app, {.what = Event::HasRead, .way = FindWayBack(app)}); }
