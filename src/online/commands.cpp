#include "online/commands.h"

#include "online/matchmaking.h"
#include "online/trace.h"

using Event = Voyage::Event;

void CancelSearch(App& app) { Report(app, {.what = Event::Cancelled}); }
void ReturnToMatch(App& app) { Report(app, WithWayBack(app, Event::WentBack)); }
void DeclineReturn(App& app) { Report(app, WithWayBack(app, Event::GaveUp)); }
void DismissMessage(App& app) { Report(app, WithWayBack(app, Event::HasRead)); }
