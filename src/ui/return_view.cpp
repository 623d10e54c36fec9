#include "ui/return_view.h"

#include "app/app.h"
#include "app/components.h"
#include "match/voyage.h"
#include "online/commands.h"

#include <utility>

namespace {

ReturnView::State StateOf(const Voyage& voyage)
{
    if (voyage.stage == Voyage::Stage::ReturnOffered) // the match can end while the player decides
        return voyage.left > 0 ? ReturnView::Asked : ReturnView::AskedForResult;
    if (voyage.stage == Voyage::Stage::Returning)
        return ReturnView::UnderWay;
    switch (voyage.notice) {
    case Voyage::Notice::None:
        return ReturnView::Nothing;
    case Voyage::Notice::NoServer:
        return ReturnView::NoServer;
    case Voyage::Notice::NoOpponent:
        return ReturnView::NoOpponent;
    case Voyage::Notice::CalledOff:
        return ReturnView::CalledOff;
    case Voyage::Notice::TooLate:
        return ReturnView::TooLate;
    case Voyage::Notice::NoConnection:
        return ReturnView::NoConnection;
    }
    return ReturnView::Nothing;
}

} // namespace

ReturnView::ReturnView(App& app) : Presenter(app), state(StateOf(app.voyage))
{
    OnAdded<DeltaTime>(app.game, [this] { Read(); });
}

void ReturnView::Read()
{
    const State now = StateOf(app.voyage);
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
