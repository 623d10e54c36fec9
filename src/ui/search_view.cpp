#include "ui/search_view.h"

#include "app/app.h"
#include "app/components.h"
#include "online/commands.h"
#include "online/components.h"
#include "online/realtime/client.h"

#include <utility>

SearchView::SearchView(App& app) : Presenter(app)
{
    OnAdded<CancelMatchMakingButton>(app.core, [this](const CancelMatchMakingButton& button) {
        isAlone = button.value == SwitchEnum::On;
        Q_EMIT changed();
    });
    OnAdded<DeltaTime>(app.game, [this] {
        Context& game = this->app.game;
        const bool now = !this->app.realtime.IsInRoom() && game.With<RequestConnectToPhoton>().size() > 1;
        if (std::exchange(isCutOff, now) != now)
            Q_EMIT changed();
    });
}

void SearchView::cancel() { CancelSearch(app); }
