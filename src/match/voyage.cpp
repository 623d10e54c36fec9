#include "match/voyage.h"

#include "board/game_config.h"

#include <algorithm>
#include <utility>

using enum Voyage::Stage;
using enum Voyage::Order;
using Orders = Voyage::Orders;

namespace {

constexpr float forTheBot = 5;                ///< seconds added to a search, in which the bot can join
constexpr float finding = 0.6f, found = 3.5f; ///< duration of the animations when an opponent is found
constexpr float soon = 1e-3f;                 ///< in the next frame

/// Decreases `left`. Returns true when it reaches 0.
bool RunsOut(float& left, float seconds)
{
    const bool ran = left > 0;
    left = std::max(left - seconds, 0.f);
    return ran && left == 0;
}

} // namespace

Orders Voyage::Handle(const Event& event)
{
    const bool hasPassed = event.what == Event::Passed;
    if (hasPassed)
        RunsOut(left, event.seconds);
    const bool isNext = hasPassed && RunsOut(untilNext, event.seconds);
    switch (stage) {
    case Ashore:
        return WalkAshore(event);
    case Searching:
        return Search(event, isNext);
    case Engaged:
        return Fight(event);
    case Asleep:
        return event.what == Event::Woke ? Follow(event, Returning) : Orders();
    case Asked:
        if (event.what == Event::Woke)
            left = event.seconds;
        return event.what == Event::WentBack ? Follow(event, Returning)
            : event.what == Event::GaveUp    ? Follow(event, Resigning)
                                             : Orders();
    case Returning:
    case Resigning:
        return Return(event, isNext);
    }
    return {};
}

Orders Voyage::WalkAshore(const Event& event)
{
    switch (event.what) {
    case Event::Started:
        word = Word::None;
        Enter(Searching, event.seconds + forTheBot);
        return {Connect};
    case Event::HasRead:
        word = Word::None;
        [[fallthrough]];
    case Event::CameHome:
        if (word != Word::None || event.way == WayBack::None)
            return {};
        return Follow(event, event.way == WayBack::Open || hasMissed ? Asked : Returning);
    default:
        return {};
    }
}

Orders Voyage::Search(const Event& event, bool isNext)
{
    switch (event.what) {
    case Event::Cancelled:
        return Land(screens::BoardSetUp, Word::None, {Leave});
    case Event::FellAsleep:
        return Land(screens::BoardSetUp, Word::None, {Reset});
    case Event::InLobby:
        return {FindRoom};
    case Event::NoneOpen:
        return {OpenRoom};
    case Event::Alone:
        isInRoom = true;
        untilNext = event.seconds;
        return {};
    case Event::Together:
        Enter(Engaged, finding + found);
        return {KeepTrace};
    case Event::CutOff:
        TryLater();
        return {};
    case Event::Passed:
        if (left == 0) // in a room, the bot would have joined by now
            return Land(screens::BoardSetUp, Word::NoServer, {Leave});
        if (isInRoom && left <= forTheBot) {
            Enter(Engaged, finding + found);
            return {PlayBot, KeepTrace};
        }
        return isNext ? Orders{isInRoom ? LookAgain : Connect} : Orders();
    default:
        return {};
    }
}

Orders Voyage::Fight(const Event& event)
{
    if (result != Result::None) // the result is final
        return left + untilNext > 0 ? Orders()
                                    : Land(result == Result::Won ? screens::Victory : screens::Defeat, Word::None, {});
    switch (event.what) {
    case Event::Began:
        return std::exchange(hasBegun, true) ? Orders() : Orders{TakeFee};
    case Event::Moved:
        stands = true;
        return {KeepTrace};
    case Event::Won:
    case Event::Lost:
        return Decide(event, PayLoss);
    case Event::CalledOff:
        return Land(screens::BoardSetUp, Word::NoOpponent, {ReturnFee, Reset});
    case Event::CutOff:
        Enter(Returning, GameConfig::CancelReconnectDuration);
        return {KeepTrace, Reset};
    case Event::FellAsleep:
        Enter(Asleep);
        return {KeepTrace, Reset};
    default:
        return {};
    }
}

Orders Voyage::Return(const Event& event, bool isNext)
{
    const bool resigns = stage == Resigning;
    const bool isFromRoom = event.what >= Event::Began;
    if (isFromRoom && !isInRoom)
        return {}; // sent before the connection was lost
    switch (event.what) {
    case Event::InLobby:
        return {EnterRoom};
    case Event::Alone:
    case Event::Together:
        isInRoom = true;
        return resigns ? Orders{Resign} : Orders();
    case Event::Moved:
        if (resigns)
            return {};
        Resume();
        return {KeepTrace};
    case Event::Won:
    case Event::Lost:
        if (resigns)
            return Land(screens::MainMenu, Word::None, {event.what == Event::Won ? PayWin : PayAbsence, Leave});
        Resume();
        return Decide(event, PayAbsence);
    case Event::CalledOff:
    case Event::RoomGone: // a room with a result is kept longer
        return Land(screens::MainMenu, Word::CalledOff, {ReturnFee, resigns ? Leave : Reset});
    case Event::CutOff:
        TryLater();
        return {};
    case Event::FellAsleep:
        if (resigns)
            return Land(screens::MainMenu, Word::None, {PayAbsence, Leave});
        Enter(Asleep);
        return {Reset};
    case Event::Started:
        if (!resigns)
            return {};
        Enter(Searching, event.seconds + forTheBot);
        return {PayAbsence, Leave, Connect};
    case Event::Passed:
        if (left > 0)
            return isNext ? Orders{Connect} : Orders();
        if (resigns)
            return Land(screens::MainMenu, Word::None, {PayAbsence, Leave});
        hasMissed = true;
        return Land(screens::MainMenu, Word::NoConnection, {Reset});
    default:
        return {};
    }
}

/// Enters the stage `open` if the match can still be reached. Otherwise ends the match here.
Orders Voyage::Follow(const Event& event, Stage open)
{
    switch (event.way) {
    case WayBack::Open:
    case WayBack::ForResult:
        Enter(open, open == Asked ? event.seconds : GameConfig::CancelReconnectDuration);
        return {};
    case WayBack::Closed:
        return Land(screens::MainMenu, Word::TooLate, {PayAbsence});
    case WayBack::Unbegun:
        return Land(screens::MainMenu, Word::CalledOff, {ReturnFee});
    case WayBack::None:
        return Land(screens::MainMenu, stage == Asleep ? Word::CalledOff : Word::None, {});
    }
    return {};
}

void Voyage::Enter(Stage next, float seconds)
{
    const Voyage before = *this;
    *this = {};
    stage = next;
    left = seconds;
    untilNext = IsRestoring() ? soon : 0;
    hasMissed = before.hasMissed && next != Searching;
    word = before.word;
    shore = before.shore;
}

void Voyage::Resume()
{
    Enter(Engaged);
    hasBegun = stands = true;
    hasMissed = false;
}

Orders Voyage::Land(ScreenName where, Word told, Orders orders)
{
    Enter(Ashore);
    shore = where;
    word = told;
    return orders;
}

Orders Voyage::Decide(const Event& event, Order loss)
{
    const bool isWon = event.what == Event::Won;
    result = isWon ? Result::Won : Result::Lost;
    untilNext = event.seconds;
    return {isWon ? PayWin : loss};
}

/// Doubles the delay after each failure. The time limit of the stage ends the attempts.
void Voyage::TryLater()
{
    isInRoom = false;
    untilNext = 0.25f * float(1 << failures);
    failures = std::min(failures + 1, 5);
}

ScreenName Voyage::Screen(ScreenName shown) const
{
    switch (stage) {
    case Searching:
        return screens::MatchMaking;
    case Engaged:
        return left > found ? screens::MatchMaking : left > 0 || !stands ? screens::MatchFound : screens::GameBoard;
    case Asleep:
    case Returning:
        return screens::GameBoard;
    case Asked:
        return screens::MainMenu;
    case Ashore:
    case Resigning:
        break;
    }
    const bool isOfMatch = shown == screens::MatchMaking || shown == screens::MatchFound || shown == screens::GameBoard;
    return isOfMatch ? shore : shown;
}
