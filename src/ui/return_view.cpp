#include "ui/return_view.h"

#include "app/app.h"
#include "app/components.h"
#include "match/match_flow.h"
#include "online/commands.h"

#include <utility>

namespace {

ReturnView::State StateOf(const MatchFlow& matchFlow)
{
    if (matchFlow.stage == MatchFlow::Stage::ReturnOffered) // the match can end while the player decides
        return matchFlow.left > 0 ? ReturnView::Asked : ReturnView::AskedForResult;
    if (matchFlow.stage == MatchFlow::Stage::Returning)
        return ReturnView::UnderWay;
    switch (matchFlow.notice) {
    case MatchFlow::Notice::None:
        return ReturnView::Nothing;
    case MatchFlow::Notice::NoServer:
        return ReturnView::NoServer;
    case MatchFlow::Notice::NoOpponent:
        return ReturnView::NoOpponent;
    case MatchFlow::Notice::CalledOff:
        return ReturnView::CalledOff;
    case MatchFlow::Notice::TooLate:
        return ReturnView::TooLate;
    case MatchFlow::Notice::NoConnection:
        return ReturnView::NoConnection;
    }
    return ReturnView::Nothing;
}

} // namespace

ReturnView::ReturnView(App& app) : Presenter(app), state(StateOf(app.matchFlow))
{
    OnAdded<DeltaTime>(app.game, [this] { Read(); });
}

void ReturnView::Read()
{
    const State now = StateOf(app.matchFlow);
    if (std::exchange(state, now) != now)
        Q_EMIT changed();
}

void ReturnView::accept()
{
    ReturnToMatch(app);
    Read();
}

void ReturnView::decline()
{
    DeclineReturn(app);
    Read();
}

void ReturnView::dismiss()
{
    DismissMessage(app);
    Read();
}
