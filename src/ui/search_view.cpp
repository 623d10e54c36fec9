#include "ui/search_view.h"

#include "app/app.h"
#include "app/components.h"
#include "online/commands.h"
#include "online/components.h"
#include "online/realtime/client.h"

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
    OnAdded<CancelMatchMakingButton>(app.core, [this](const CancelMatchMakingButton& button) {
        isAlone = button.value == SwitchEnum::On;
        Q_EMIT changed();
    });
    OnAdded<OnDisconnected>(app.game, [this](const OnDisconnected& end) { lastEnd = TroubleOf(end.value); });
    OnAdded<DeltaTime>(app.game, [this] {
        Context& game = this->app.game;
        const bool isCutOff = !this->app.realtime.IsInRoom() && game.With<RequestConnectToPhoton>().size() > 1;
        const Trouble now = isCutOff ? lastEnd : None;
        if (std::exchange(trouble, now) != now)
            Q_EMIT changed();
    });
}

void SearchView::cancel() { CancelSearch(app); }
