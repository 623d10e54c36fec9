#include "online/commands.h"

#include "online/matchmaking.h"
#include "online/resume_data.h"

using Event = MatchFlow::Event;

void CancelSearch(App& app) { Report(app, {.what = Event::Cancelled}); }
void ReturnToMatch(App& app) { Report(app, WithInterruptedMatch(app, Event::ReturnAccepted)); }
void DeclineReturn(App& app) { Report(app, WithInterruptedMatch(app, Event::ReturnDeclined)); }
void DismissMessage(App& app) { Report(app, WithInterruptedMatch(app, Event::NoticeConfirmed)); }
