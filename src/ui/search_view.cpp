#include "ui/search_view.h"

#include "app/app.h"
#include "app/components.h"
#include "match/match_flow.h"
#include "online/commands.h"
#include "online/components.h"

#include <utility>

namespace {

SearchView::Trouble TroubleOf(realtime::DisconnectCause cause)
{
    switch (cause) {
    case realtime::DisconnectCause::ServerFull:
        return SearchView::NoPlace;
    case realtime::DisconnectCause::GameTooOld:
        return SearchView::OldGame;
    case realtime::DisconnectCause::ServerTooOld:
        return SearchView::OldServer;
    default:
        return SearchView::NoConnection;
    }
}

} // namespace

SearchView::SearchView(App& app) : Presenter(app)
{
    OnAdded<OnDisconnected>(app.game, [this](const OnDisconnected& end) { lastEnd = TroubleOf(end.value); });
    OnAdded<DeltaTime>(app.game, [this] {
        const MatchFlow& matchFlow = this->app.matchFlow;
        const bool isSearching = matchFlow.stage == MatchFlow::Stage::Searching;
        const bool wasAlone = std::exchange(isAlone, isSearching && matchFlow.isInRoom);
        const Trouble before = std::exchange(trouble, isSearching && matchFlow.failures && !isAlone ? lastEnd : None);
        if (wasAlone != isAlone || before != trouble)
            Q_EMIT changed();
    });
}

void SearchView::cancel() { CancelSearch(app); }
