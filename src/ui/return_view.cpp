#include "ui/return_view.h"

#include "app/app.h"
#include "board/input.h"
#include "online/components.h"

namespace {

ReturnView::State StateFor(ReconnectFailCause cause)
{
    switch (cause) {
    case ReconnectFailCause::MatchFinished:
        return ReturnView::MatchIsOver;
    case ReconnectFailCause::RoomDoesntExist:
        return ReturnView::TooLate;
    default:
        return ReturnView::NoConnection;
    }
}

} // namespace

ReturnView::ReturnView(App& app) : app(app)
{
    subscriptions.push_back(app.game.OnAdded<ShowReconnectPopUp>([this] {
        if (state == Nothing)
            Show(Asked);
    }));
    subscriptions.push_back(app.game.OnAdded<MatchWasNotFound>([this] { Show(NoOpponent); }));
    subscriptions.push_back(app.game.OnAdded<StartReconnect>([this] { Show(UnderWay); }));
    subscriptions.push_back(app.game.OnAdded<ReconnectSucceeded>([this] { Show(Nothing); }));
    subscriptions.push_back(app.game.OnAdded<CancelReconnect>([this] { Show(Nothing); }));
    subscriptions.push_back(
        app.game.OnAdded<ReconnectFailed>([this](const ReconnectFailed& failed) { Show(StateFor(failed.value)); }));
}

void ReturnView::Show(State now)
{
    state = now;
    Q_EMIT changed();
}

void ReturnView::accept() { InputService(app).StartReconnect(); }
void ReturnView::decline() { InputService(app).CancelReconnect(); }

void ReturnView::dismiss()
{
    Show(Nothing);
    app.game.Create().Set<MainViewShowAnimationFinished>();
}
