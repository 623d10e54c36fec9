#include "ui/return_view.h"

#include "app/app.h"
#include "app/components.h"
#include "match/voyage.h"
#include "online/commands.h"

#include <utility>

namespace {

ReturnView::State StateOf(const Voyage& voyage)
{
    if (voyage.stage == Voyage::Stage::Asked) // the match can end while the player decides
        return voyage.left > 0 ? ReturnView::Asked : ReturnView::AskedForResult;
    if (voyage.stage == Voyage::Stage::Returning)
        return ReturnView::UnderWay;
    switch (voyage.word) {
    case Voyage::Word::None:
        return ReturnView::Nothing;
    case Voyage::Word::NoServer:
        return ReturnView::NoServer;
    case Voyage::Word::NoOpponent:
        return ReturnView::NoOpponent;
    case Voyage::Word::CalledOff:
        return ReturnView::CalledOff;
    case Voyage::Word::TooLate:
        return ReturnView::TooLate;
    case Voyage::Word::NoConnection:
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
