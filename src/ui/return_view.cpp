#include "ui/return_view.h"

#include "app/app.h"
#include "online/commands.h"
#include "online/components.h"

namespace {

ReturnView::State StateFor(ReconnectFailCause cause)
{
    switch (cause) {
    case ReconnectFailCause::Disconnected:
        return ReturnView::CalledOff;
    case ReconnectFailCause::RoomDoesntExist:
        return ReturnView::TooLate;
    default:
        return ReturnView::NoConnection;
    }
}

} // namespace

ReturnView::ReturnView(App& app) : Presenter(app)
{
    OnAdded<ShowReconnectPopUp>(app.game, [this] {
        if (state == Nothing)
            Show(Asked);
    });
    OnAdded<MatchWasNotFound>(app.game, [this] { Show(NoOpponent); });
    OnAdded<StartReconnect>(app.game, [this] { Show(UnderWay); });
    OnAdded<ReconnectSucceeded>(app.game, [this] { Show(Nothing); });
    OnAdded<CancelReconnect>(app.game, [this] { Show(Nothing); });
    OnAdded<ReconnectFailed>(app.game, [this](const ReconnectFailed& failed) { Show(StateFor(failed.value)); });
}

void ReturnView::Show(State now)
{
    state = now;
    Q_EMIT changed();
}

void ReturnView::accept() { ReturnToMatch(app); }
void ReturnView::decline() { GiveReturnUp(app); }

void ReturnView::dismiss()
{
    Show(Nothing);
    app.game.Create().Set<MainViewShowAnimationFinished>();
}
