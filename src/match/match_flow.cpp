#include "match/match_flow.h"

#include "board/game_config.h"

#include <algorithm>
#include <utility>

using enum MatchFlow::Stage;
using enum MatchFlow::Action;
using Actions = MatchFlow::Actions;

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

Actions MatchFlow::Handle(const Event& event)
{
    const bool hasPassed = event.what == Event::TimePassed;
    if (hasPassed)
        RunsOut(left, event.seconds);
    const bool isNext = hasPassed && RunsOut(untilNext, event.seconds);
    switch (stage) {
    case Idle:
        return HandleIdle(event);
    case Searching:
        return HandleSearching(event, isNext);
    case InMatch:
        return HandleMatch(event);
    case Paused:
        return event.what == Event::AppResumed ? ResumeOrEnd(event, Returning) : Actions();
    case ReturnOffered:
        if (event.what == Event::AppResumed)
            left = event.seconds;
        return event.what == Event::ReturnAccepted ? ResumeOrEnd(event, Returning)
            : event.what == Event::ReturnDeclined  ? ResumeOrEnd(event, Resigning)
                                                   : Actions();
    case Returning:
    case Resigning:
        return HandleReturning(event, isNext);
    }
    return {};
}

Actions MatchFlow::HandleIdle(const Event& event)
{
    switch (event.what) {
    case Event::Started:
        notice = Notice::None;
        Enter(Searching, event.seconds + forTheBot);
        return {Connect};
    case Event::NoticeConfirmed:
        notice = Notice::None;
        [[fallthrough]];
    case Event::MenuShown:
        if (notice != Notice::None || event.interrupted == InterruptedMatch::None)
            return {};
        return ResumeOrEnd(
            event, event.interrupted == InterruptedMatch::Open || hasFailedToReturn ? ReturnOffered : Returning);
    default:
        return {};
    }
}

Actions MatchFlow::HandleSearching(const Event& event, bool isNext)
{
    // Somebody can join until the server has closed the room. The bot waits for that, or for the end of the connection.
    const bool isSettled = event.what == Event::InLobby || event.what == Event::ConnectionLost || left == 0;
    if (isInRoom && left <= forTheBot && isSettled) {
        Enter(InMatch, finding + found);
        return {PlayBot, SaveResumeData};
    }
    switch (event.what) {
    case Event::Cancelled:
        return BecomeIdle(screens::BoardSetUp, Notice::None, {Leave});
    case Event::AppPaused:
        return BecomeIdle(screens::BoardSetUp, Notice::None, {Reset});
    case Event::InLobby:
        return {FindRoom};
    case Event::NoOpenRoom:
        return {OpenRoom};
    case Event::Alone:
        isInRoom = true;
        untilNext = std::max(std::min(event.seconds, left - forTheBot), soon);
        return {};
    case Event::Together:
        Enter(InMatch, finding + found);
        return {SaveResumeData};
    case Event::ConnectionLost:
        ScheduleRetry();
        return {};
    case Event::TimePassed:
        if (left == 0)
            return BecomeIdle(screens::BoardSetUp, Notice::NoServer, {Leave});
        return isNext ? Actions{isInRoom ? SearchAgain : Connect} : Actions();
    default:
        return {};
    }
}

Actions MatchFlow::HandleMatch(const Event& event)
{
    if (result != Result::None) // the result is final
        return left + untilNext > 0
            ? Actions()
            : BecomeIdle(result == Result::Won ? screens::Victory : screens::Defeat, Notice::None, {});
    switch (event.what) {
    case Event::Began:
        return std::exchange(hasBegun, true) ? Actions() : Actions{TakeFee};
    case Event::BoardsChanged:
        hasBoards = true;
        return {SaveResumeData};
    case Event::Won:
    case Event::Lost:
        return SetResult(event, PayLoss);
    case Event::CalledOff:
        return BecomeIdle(screens::BoardSetUp, Notice::NoOpponent, {ReturnFee, hasBoards ? Reset : Leave});
    case Event::ConnectionLost:
        Enter(Returning, GameConfig::CancelReconnectDuration);
        return {SaveResumeData, Reset};
    case Event::AppPaused:
        Enter(Paused);
        return {SaveResumeData, Reset};
    default:
        return {};
    }
}

Actions MatchFlow::HandleReturning(const Event& event, bool isNext)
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
        return resigns ? Actions{Resign} : Actions();
    case Event::BoardsChanged:
        if (resigns)
            return {};
        Resume();
        return {SaveResumeData};
    case Event::Won:
    case Event::Lost:
        if (resigns)
            return BecomeIdle(screens::MainMenu, Notice::None, {event.what == Event::Won ? PayWin : PayAbsence, Leave});
        if (event.what == Event::Lost && event.seconds == 0) // by absence: there is no sinking ship to show
            return BecomeIdle(screens::MainMenu, Notice::TooLate, {PayAbsence, Reset});
        Resume();
        return SetResult(event, PayAbsence);
    case Event::CalledOff:
    case Event::RoomGone: // a room with a result is kept longer
        return BecomeIdle(screens::MainMenu, Notice::CalledOff, {ReturnFee, resigns ? Leave : Reset});
    case Event::ConnectionLost:
        ScheduleRetry();
        return {};
    case Event::AppPaused:
        if (resigns)
            return BecomeIdle(screens::MainMenu, Notice::None, {PayAbsence, Leave});
        Enter(Paused);
        return {Reset};
    case Event::Started:
        if (!resigns)
            return {};
        Enter(Searching, event.seconds + forTheBot);
        return {PayAbsence, Leave, Connect};
    case Event::TimePassed:
        if (left > 0)
            return isNext ? Actions{Connect} : Actions();
        if (resigns)
            return BecomeIdle(screens::MainMenu, Notice::None, {PayAbsence, Leave});
        hasFailedToReturn = true;
        return BecomeIdle(screens::MainMenu, Notice::NoConnection, {Reset});
    default:
        return {};
    }
}

/// Enters the stage `open` if the match can still be reached. Otherwise ends the match here.
Actions MatchFlow::ResumeOrEnd(const Event& event, Stage open)
{
    switch (event.interrupted) {
    case InterruptedMatch::Open:
    case InterruptedMatch::ForResult:
        Enter(open, open == ReturnOffered ? event.seconds : GameConfig::CancelReconnectDuration);
        return {};
    case InterruptedMatch::Closed:
        return BecomeIdle(screens::MainMenu, Notice::TooLate, {PayAbsence});
    case InterruptedMatch::Unbegun:
        return BecomeIdle(screens::MainMenu, Notice::CalledOff, {ReturnFee});
    case InterruptedMatch::None:
        return BecomeIdle(screens::MainMenu, stage == Paused ? Notice::CalledOff : Notice::None, {});
    }
    return {};
}

void MatchFlow::Enter(Stage next, float seconds)
{
    const MatchFlow before = *this;
    *this = {};
    stage = next;
    left = seconds;
    untilNext = IsRestoring() ? soon : 0;
    hasFailedToReturn = before.hasFailedToReturn && next != Searching;
    notice = before.notice;
    nextScreen = before.nextScreen;
}

void MatchFlow::Resume()
{
    Enter(InMatch);
    hasBegun = hasBoards = true;
    hasFailedToReturn = false;
}

Actions MatchFlow::BecomeIdle(ScreenName where, Notice newNotice, Actions actions)
{
    Enter(Idle);
    nextScreen = where;
    notice = newNotice;
    return actions;
}

Actions MatchFlow::SetResult(const Event& event, Action loss)
{
    const bool isWon = event.what == Event::Won;
    result = isWon ? Result::Won : Result::Lost;
    untilNext = event.seconds;
    return {isWon ? PayWin : loss, Leave};
}

/// Doubles the delay after each failure. The time limit of the stage ends the attempts.
void MatchFlow::ScheduleRetry()
{
    isInRoom = false;
    untilNext = 0.25f * float(1 << failures);
    failures = std::min(failures + 1, 5);
}

ScreenName MatchFlow::Screen(ScreenName shown) const
{
    switch (stage) {
    case Searching:
        return screens::MatchMaking;
    case InMatch:
        return left > found ? screens::MatchMaking : left > 0 || !hasBoards ? screens::MatchFound : screens::GameBoard;
    case Paused:
    case Returning:
        return screens::GameBoard;
    case ReturnOffered:
        return screens::MainMenu;
    case Idle:
    case Resigning:
        break;
    }
    const bool isOfMatch = shown == screens::MatchMaking || shown == screens::MatchFound || shown == screens::GameBoard;
    return isOfMatch ? nextScreen : shown;
}
