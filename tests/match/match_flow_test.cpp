#include "match/match_flow.h"

#include <gtest/gtest.h>

#include <deque>
#include <functional>
#include <map>

using enum MatchFlow::Stage;
using Event = MatchFlow::Event;
using Action = MatchFlow::Action;

namespace {

/// A model of the player, the device, and the server with the match's room. Every event can occur whenever it is
/// possible in reality, and the game can be killed after each action.
struct World {
    enum class Line { None, Opening, Lobby, Room };
    enum class Request { None, Lobby, Find, Open, Enter };
    enum class Match {
        None,    ///< none, called off, or lost with the server
        Waiting, ///< waiting in a room
        Met,     ///< both players are there, but no fleets yet
        Running,
        Won,
        Lost,
    };
    enum class Away { Short, Long, TooLong };

    MatchFlow matchFlow;
    ScreenName shown = screens::MainMenu;
    Line line{};
    Request request{};
    Match match{};
    bool isBot = false;
    bool hasResumeData = false, hasNote = false; ///< stored on the device, even if the game is killed
    Away away{};
    bool hasGivenUp = false;
    bool wasAway = false; ///< at the time of the loss

    auto operator<=>(const World&) const = default;
};

using Match = World::Match;
using Line = World::Line;
using Request = World::Request;
using Away = World::Away;

struct Explorer {
    std::map<World, std::string> known; ///< explored states, with the events that lead there
    std::deque<World> open;
    std::string story;
    int faults = 0;

    void Fail(const World& world, const std::string& what)
    {
        if (++faults < 10)
            ADD_FAILURE() << what << " in stage " << int(world.matchFlow.stage) << " after:" << story;
    }

    void Add(const World& world, const std::string& what)
    {
        if (known.emplace(world, story + "\n" + what).second)
            open.push_back(world);
    }

    static MatchFlow::InterruptedMatch InterruptedMatchOf(const World& world)
    {
        using enum MatchFlow::InterruptedMatch;
        if (!world.hasResumeData || !world.hasNote)
            return None;
        if (world.isBot && world.match == Match::Met)
            return Unbegun;
        if (world.away == Away::Short)
            return Open;
        return world.isBot || world.away == Away::TooLong ? Closed : ForResult;
    }

    void Disconnect(World& world)
    {
        if (world.match == Match::Waiting || (world.match == Match::Met && !world.isBot))
            world.match = Match::None; // called off
        world.line = Line::None;
        world.request = Request::None;
    }

    void Execute(World& world, Action action)
    {
        const bool hasWinner = world.match == Match::Won || world.match == Match::Lost;
        const auto settle = [&](bool isTrue, const char* fault) {
            if (world.hasNote && !isTrue)
                Fail(world, fault);
            world.hasNote = false;
            Add(Killed(world), "killed before the resume data is deleted");
            world.hasResumeData = false;
            world.isBot = false;
            world.match = Match::None;
            world.hasGivenUp = false;
            world.wasAway = false;
        };
        switch (action) {
        case Action::Connect:
            if (world.line != Line::None)
                Fail(world, "connects twice");
            world.line = Line::Opening;
            break;
        case Action::FindRoom:
            world.request = Request::Find;
            break;
        case Action::OpenRoom:
            world.request = Request::Open;
            break;
        case Action::SearchAgain:
            world.request = Request::Lobby;
            break;
        case Action::PlayBot:
            Disconnect(world);
            world.isBot = true;
            world.line = Line::Room;
            world.match = Match::Met;
            break;
        case Action::EnterRoom:
            if (!world.hasResumeData)
                Fail(world, "returns without resume data");
            world.request = Request::Enter;
            break;
        case Action::Resign:
            if (world.match == Match::Running)
                world.match = Match::Lost;
            break;
        case Action::Leave:
        case Action::Reset:
            Disconnect(world);
            break;
        case Action::SaveResumeData:
            world.hasResumeData = true;
            world.away = Away::Short;
            break;
        case Action::TakeFee:
            if (world.hasNote || !world.hasResumeData)
                Fail(world, "takes a fee without resume data, or while another result is owed");
            world.hasNote = true;
            break;
        case Action::ReturnFee:
            settle(!hasWinner, "returns the fee of a match with a result");
            break;
        case Action::PayWin:
            settle(world.match == Match::Won, "pays a win for a match that was not won");
            break;
        case Action::PayLoss:
            settle(world.match == Match::Lost && !world.wasAway,
                   "counts a loss on the board that did not happen there");
            break;
        case Action::PayAbsence:
            settle(world.match == Match::Lost || world.hasGivenUp || (world.isBot && world.away != Away::Short) ||
                       world.away == Away::TooLong,
                   "counts a loss for a match that was not lost");
            break;
        }
    }

    /// Applies the event, then its actions one by one. The game can be killed after each.
    void Happen(World world, const Event& event, const std::string& what)
    {
        const MatchFlow::Actions actions = world.matchFlow.Handle(event);
        for (const Action action : actions) {
            Add(Killed(world), what + ", and is killed before action " + std::to_string(int(action)));
            Execute(world, action);
        }
        const ScreenName before = world.shown;
        world.shown = world.matchFlow.Screen(world.shown);
        CheckScreen(world);
        Add(world, what);
        if (world.shown == screens::MainMenu && before != world.shown)
            Happen(world, {.what = Event::MenuShown, .interrupted = InterruptedMatchOf(world)}, "the menu is shown");
    }

    World Killed(World world)
    {
        Disconnect(world);
        world.matchFlow = {};
        world.shown = screens::Loading;
        world.hasGivenUp = false;
        return world;
    }

    void CheckScreen(const World& world)
    {
        const bool isOfMatch = world.shown == screens::MatchMaking || world.shown == screens::MatchFound ||
            world.shown == screens::GameBoard;
        const MatchFlow::Stage stage = world.matchFlow.stage;
        const bool isInMatch = stage == Searching || stage == InMatch || stage == Paused || stage == Returning;
        if (isOfMatch != isInMatch)
            Fail(world, "shows " + std::string(world.shown.name));
    }

    /// Without any external event, every wait must end. A match can end through its room or through a lost connection.
    void CheckWayOut(const World& world)
    {
        MatchFlow matchFlow = world.matchFlow;
        const auto waits = [&] {
            const bool isInMatch = matchFlow.stage == InMatch && matchFlow.result == MatchFlow::Result::None;
            return matchFlow.stage != Idle && matchFlow.stage != Paused && !isInMatch;
        };
        if (matchFlow.stage == ReturnOffered)
            matchFlow.Handle({.what = Event::ReturnDeclined, .interrupted = MatchFlow::InterruptedMatch::Open});
        for (int seconds = 0; seconds < 12 && waits(); ++seconds)
            matchFlow.Handle({.what = Event::TimePassed, .seconds = 1});
        if (waits())
            Fail(world, "waits forever");
    }

    void Explore(const World& world);
    void TryPlayer(const World& world);
    void TryLine(const World& world);
    void TryMatch(const World& world);
};

void Explorer::Explore(const World& world)
{
    story = known[world];
    CheckWayOut(world);
    Add(Killed(world), "killed");
    if (world.shown == screens::Loading) {
        World home = world;
        home.shown = screens::MainMenu;
        Happen(home, {.what = Event::MenuShown, .interrupted = InterruptedMatchOf(home)}, "restarted");
        if (!world.hasResumeData)
            return;
    }
    TryMatch(world);
    if (world.shown == screens::Loading)
        return;
    TryPlayer(world);
    if (world.matchFlow.stage == Paused)
        return;
    TryLine(world);
    Happen(world, {.what = Event::TimePassed, .seconds = 1}, "one second");
}

void Explorer::TryPlayer(const World& world)
{
    const MatchFlow& matchFlow = world.matchFlow;
    const MatchFlow::InterruptedMatch interrupted = InterruptedMatchOf(world);
    const auto walk = [&](ScreenName screen) {
        World there = world;
        if (there.shown == screens::Victory || there.shown == screens::Defeat)
            Disconnect(there); // the boards were set up until now
        there.shown = screen;
        Add(there, "goes to " + std::string(screen.name));
        if (screen == screens::MainMenu)
            Happen(there, {.what = Event::MenuShown, .interrupted = InterruptedMatchOf(there)}, "the menu is shown");
    };
    if (matchFlow.stage == Paused)
        return Happen(world, {.what = Event::AppResumed, .interrupted = interrupted}, "game resumed");
    Happen(world, {.what = Event::AppPaused}, "game paused");
    if (matchFlow.stage == ReturnOffered) {
        Happen(world, {.what = Event::ReturnAccepted, .interrupted = interrupted}, "accepts to return");
        World loser = world;
        loser.hasGivenUp = true;
        Happen(loser, {.what = Event::ReturnDeclined, .interrupted = interrupted}, "declines to return");
    } else if (matchFlow.notice != MatchFlow::Notice::None) {
        Happen(world, {.what = Event::NoticeConfirmed, .interrupted = interrupted}, "confirms the message");
    } else if (matchFlow.stage == Searching) {
        Happen(world, {.what = Event::Cancelled}, "cancels");
    } else if (matchFlow.stage == Idle || matchFlow.stage == Resigning) {
        if (world.shown == screens::BoardSetUp)
            Happen(world, {.what = Event::Started, .seconds = 2}, "searches");
        walk(world.shown == screens::MainMenu ? screens::BoardSetUp : screens::MainMenu);
    }
}

void Explorer::TryLine(const World& world)
{
    World next = world;
    next.request = Request::None;
    if (world.line != Line::None && !world.isBot) {
        World cut = world;
        Disconnect(cut);
        Happen(cut, {.what = Event::ConnectionLost}, "connection lost");
        cut.match = Match::None;
        Happen(cut, {.what = Event::ConnectionLost}, "server crashed");
    }
    if (world.line == Line::Opening || world.request == Request::Lobby) {
        if (next.line == Line::Room && next.match != Match::Waiting)
            return; // the opponent has joined first
        if (next.match == Match::Waiting)
            next.match = Match::None;
        next.line = Line::Lobby;
        return Happen(next, {.what = Event::InLobby}, "is in the lobby");
    }
    switch (world.request) {
    case Request::Find:
        if (!world.isBot)
            Happen(next, {.what = Event::NoOpenRoom}, "no open room");
        next.line = Line::Room;
        next.match = Match::Met;
        return Happen(next, {.what = Event::Together}, "joins an opponent");
    case Request::Open:
        next.line = Line::Room;
        next.match = Match::Waiting;
        return Happen(next, {.what = Event::Alone, .seconds = 2}, "alone in a room");
    case Request::Enter:
        if (world.match == Match::None)
            return Happen(next, {.what = Event::RoomGone}, "room no longer exists");
        next.line = Line::Room;
        return Happen(next, {.what = Event::Together}, "returned to the room");
    default:
        return;
    }
}

void Explorer::TryMatch(const World& world)
{
    const auto turn = [&](Match match, Event::What what, const char* story) {
        World next = world;
        next.match = match;
        next.wasAway = match == Match::Lost && (world.wasAway || world.line != Line::Room);
        if (world.line == Line::Room)
            Happen(next, {.what = what, .seconds = 1}, story);
        else if (match != world.match)
            Add(next, story + std::string(", while away"));
    };
    const bool isThere = world.line == Line::Room;
    if (!isThere && world.matchFlow.stage != InMatch)
        for (const Event::What what : {Event::Began, Event::BoardsChanged, Event::Won, Event::Lost, Event::CalledOff})
            Happen(world, {.what = what, .seconds = 1}, "late event " + std::to_string(int(what)));
    if (!isThere && world.hasResumeData && world.away != Away::TooLong && world.matchFlow.stage != InMatch) {
        World later = world;
        later.away = world.away == Away::Short ? Away::Long : Away::TooLong;
        if (later.match == Match::Running && !later.isBot) {
            later.match = Match::Lost;
            later.wasAway = true;
        }
        Add(later, "much later");
    }
    switch (world.match) {
    case Match::Waiting:
        return isThere ? turn(Match::Met, Event::Together, "opponent joins") : void();
    case Match::Met:
        if (!isThere)
            return;
        turn(Match::Met, Event::Began, "match begins");
        if (world.hasNote)
            turn(Match::Running, Event::BoardsChanged, "both fleets placed");
        return turn(Match::None, Event::CalledOff, "called off");
    case Match::Running:
        if (isThere)
            turn(Match::Running, Event::BoardsChanged, "shot");
        if (!isThere && world.isBot)
            return;
        turn(Match::Won, Event::Won, "wins");
        return turn(Match::Lost, Event::Lost, "loses");
    case Match::Won:
        return isThere ? turn(Match::Won, Event::Won, "room reports the win") : void();
    case Match::Lost:
        return isThere ? turn(Match::Lost, Event::Lost, "room reports the loss") : void();
    case Match::None:
        return;
    }
}

TEST(MatchFlowTest, MatchCanEndDuringQuestion)
{
    MatchFlow matchFlow;
    matchFlow.Handle({.what = Event::MenuShown, .seconds = 40, .interrupted = MatchFlow::InterruptedMatch::Open});
    EXPECT_EQ(matchFlow.stage, ReturnOffered);
    matchFlow.Handle({.what = Event::TimePassed, .seconds = 39});
    EXPECT_GT(matchFlow.left, 0);
    matchFlow.Handle({.what = Event::TimePassed, .seconds = 2});
    EXPECT_EQ(matchFlow.stage, ReturnOffered);
    EXPECT_EQ(matchFlow.left, 0);
}

TEST(MatchFlowTest, EveryMatchIsSettledOnceAndNobodyIsStuck)
{
    Explorer explorer;
    explorer.Add({}, "");
    std::map<MatchFlow::Stage, int> seen;
    while (!explorer.open.empty() && explorer.faults < 10) {
        const World world = explorer.open.front();
        explorer.open.pop_front();
        ++seen[world.matchFlow.stage];
        explorer.Explore(world);
    }
    EXPECT_EQ(seen.size(), 7u) << "all stages";
    RecordProperty("states", int(explorer.known.size()));
}

} // namespace
