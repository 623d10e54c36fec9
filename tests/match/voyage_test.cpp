#include "match/voyage.h"

#include <gtest/gtest.h>

#include <deque>
#include <functional>
#include <map>

using enum Voyage::Stage;
using Event = Voyage::Event;
using Order = Voyage::Order;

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

    Voyage voyage;
    ScreenName shown = screens::MainMenu;
    Line line{};
    Request request{};
    Match match{};
    bool isBot = false;
    bool hasTrace = false, hasNote = false; ///< stored on the device, even if the game is killed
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
            ADD_FAILURE() << what << " in stage " << int(world.voyage.stage) << " after:" << story;
    }

    void Add(const World& world, const std::string& what)
    {
        if (known.emplace(world, story + "\n" + what).second)
            open.push_back(world);
    }

    static Voyage::WayBack WayBackOf(const World& world)
    {
        using enum Voyage::WayBack;
        if (!world.hasTrace || !world.hasNote)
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

    void Carry(World& world, Order order)
    {
        const bool hasWinner = world.match == Match::Won || world.match == Match::Lost;
        const auto settle = [&](bool isTrue, const char* fault) {
            if (world.hasNote && !isTrue)
                Fail(world, fault);
            world.hasNote = false;
            Add(Killed(world), "killed before the trace is forgotten");
            world.hasTrace = false;
            world.isBot = false;
            world.match = Match::None;
            world.hasGivenUp = false;
            world.wasAway = false;
        };
        switch (order) {
        case Order::Connect:
            if (world.line != Line::None)
                Fail(world, "connects twice");
            world.line = Line::Opening;
            break;
        case Order::FindRoom:
            world.request = Request::Find;
            break;
        case Order::OpenRoom:
            world.request = Request::Open;
            break;
        case Order::LookAgain:
            world.request = Request::Lobby;
            break;
        case Order::PlayBot:
            Disconnect(world);
            world.isBot = true;
            world.line = Line::Room;
            world.match = Match::Met;
            break;
        case Order::EnterRoom:
            if (!world.hasTrace)
                Fail(world, "goes back without a trace");
            world.request = Request::Enter;
            break;
        case Order::Resign:
            if (world.match == Match::Running)
                world.match = Match::Lost;
            break;
        case Order::Leave:
        case Order::Reset:
            Disconnect(world);
            break;
        case Order::KeepTrace:
            world.hasTrace = true;
            world.away = Away::Short;
            break;
        case Order::TakeFee:
            if (world.hasNote || !world.hasTrace)
                Fail(world, "begins a match that is not the only one, or could not be found again");
            world.hasNote = true;
            break;
        case Order::ReturnFee:
            settle(!hasWinner, "returns the fee of a match that somebody won");
            break;
        case Order::PayWin:
            settle(world.match == Match::Won, "pays for a match that he has not won");
            break;
        case Order::PayLoss:
            settle(world.match == Match::Lost && !world.wasAway, "takes a match that he has not lost on its board");
            break;
        case Order::PayAbsence:
            settle(world.match == Match::Lost || world.hasGivenUp || (world.isBot && world.away != Away::Short) ||
                       world.away == Away::TooLong,
                   "takes a match that he has not lost");
            break;
        }
    }

    /// Applies the event, then its actions one by one. The game can be killed after each.
    void Happen(World world, const Event& event, const std::string& what)
    {
        const Voyage::Orders orders = world.voyage.Handle(event);
        for (const Order order : orders) {
            Add(Killed(world), what + ", and is killed before order " + std::to_string(int(order)));
            Carry(world, order);
        }
        const ScreenName before = world.shown;
        world.shown = world.voyage.Screen(world.shown);
        CheckScreen(world);
        Add(world, what);
        if (world.shown == screens::MainMenu && before != world.shown)
            Happen(world, {.what = Event::CameHome, .way = WayBackOf(world)}, "the menu is shown");
    }

    World Killed(World world)
    {
        Disconnect(world);
        world.voyage = {};
        world.shown = screens::Loading;
        world.hasGivenUp = false;
        return world;
    }

    void CheckScreen(const World& world)
    {
        const bool isOfMatch = world.shown == screens::MatchMaking || world.shown == screens::MatchFound ||
            world.shown == screens::GameBoard;
        const Voyage::Stage stage = world.voyage.stage;
        const bool isInMatch = stage == Searching || stage == Engaged || stage == Asleep || stage == Returning;
        if (isOfMatch != isInMatch)
            Fail(world, "shows " + std::string(world.shown.name));
    }

    /// Without any external event, every wait must end. A match can end through its room or through a lost connection.
    void CheckWayOut(const World& world)
    {
        Voyage voyage = world.voyage;
        const auto waits = [&] {
            const bool isInMatch = voyage.stage == Engaged && voyage.result == Voyage::Result::None;
            return voyage.stage != Ashore && voyage.stage != Asleep && !isInMatch;
        };
        if (voyage.stage == Asked)
            voyage.Handle({.what = Event::GaveUp, .way = Voyage::WayBack::Open});
        for (int seconds = 0; seconds < 12 && waits(); ++seconds)
            voyage.Handle({.what = Event::Passed, .seconds = 1});
        if (waits())
            Fail(world, "never comes out");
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
        Happen(home, {.what = Event::CameHome, .way = WayBackOf(home)}, "started again");
        if (!world.hasTrace)
            return;
    }
    TryMatch(world);
    if (world.shown == screens::Loading)
        return;
    TryPlayer(world);
    if (world.voyage.stage == Asleep)
        return;
    TryLine(world);
    Happen(world, {.what = Event::Passed, .seconds = 1}, "a second passes");
}

void Explorer::TryPlayer(const World& world)
{
    const Voyage& voyage = world.voyage;
    const Voyage::WayBack way = WayBackOf(world);
    const auto walk = [&](ScreenName screen) {
        World there = world;
        if (there.shown == screens::Victory || there.shown == screens::Defeat)
            Disconnect(there); // the boards were set up until now
        there.shown = screen;
        Add(there, "goes to " + std::string(screen.name));
        if (screen == screens::MainMenu)
            Happen(there, {.what = Event::CameHome, .way = WayBackOf(there)}, "the menu is shown");
    };
    if (voyage.stage == Asleep)
        return Happen(world, {.what = Event::Woke, .way = way}, "wakes");
    Happen(world, {.what = Event::FellAsleep}, "falls asleep");
    if (voyage.stage == Asked) {
        Happen(world, {.what = Event::WentBack, .way = way}, "goes back");
        World loser = world;
        loser.hasGivenUp = true;
        Happen(loser, {.what = Event::GaveUp, .way = way}, "gives up");
    } else if (voyage.word != Voyage::Word::None) {
        Happen(world, {.what = Event::HasRead, .way = way}, "has read");
    } else if (voyage.stage == Searching) {
        Happen(world, {.what = Event::Cancelled}, "cancels");
    } else if (voyage.stage == Ashore || voyage.stage == Resigning) {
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
        Happen(cut, {.what = Event::CutOff}, "is cut off");
        cut.match = Match::None;
        Happen(cut, {.what = Event::CutOff}, "the server has gone");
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
            Happen(next, {.what = Event::NoneOpen}, "nobody waits");
        next.line = Line::Room;
        next.match = Match::Met;
        return Happen(next, {.what = Event::Together}, "somebody waits");
    case Request::Open:
        next.line = Line::Room;
        next.match = Match::Waiting;
        return Happen(next, {.what = Event::Alone, .seconds = 2}, "waits");
    case Request::Enter:
        if (world.match == Match::None)
            return Happen(next, {.what = Event::RoomGone}, "its room has gone");
        next.line = Line::Room;
        return Happen(next, {.what = Event::Together}, "is in its room");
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
            Add(next, story + std::string(", without him"));
    };
    const bool isThere = world.line == Line::Room;
    if (!isThere && world.voyage.stage != Engaged)
        for (const Event::What what : {Event::Began, Event::Moved, Event::Won, Event::Lost, Event::CalledOff})
            Happen(world, {.what = what, .seconds = 1}, "late news " + std::to_string(int(what)));
    if (!isThere && world.hasTrace && world.away != Away::TooLong && world.voyage.stage != Engaged) {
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
        return isThere ? turn(Match::Met, Event::Together, "somebody comes") : void();
    case Match::Met:
        if (!isThere)
            return;
        turn(Match::Met, Event::Began, "it begins");
        if (world.hasNote)
            turn(Match::Running, Event::Moved, "both fleets are there");
        return turn(Match::None, Event::CalledOff, "the other has no fleet");
    case Match::Running:
        if (isThere)
            turn(Match::Running, Event::Moved, "somebody shoots");
        if (!isThere && world.isBot)
            return;
        turn(Match::Won, Event::Won, "he wins");
        return turn(Match::Lost, Event::Lost, "he loses");
    case Match::Won:
        return isThere ? turn(Match::Won, Event::Won, "the room says that he has won") : void();
    case Match::Lost:
        return isThere ? turn(Match::Lost, Event::Lost, "the room says that he has lost") : void();
    case Match::None:
        return;
    }
}

TEST(VoyageTest, MatchCanEndDuringQuestion)
{
    Voyage voyage;
    voyage.Handle({.what = Event::CameHome, .seconds = 40, .way = Voyage::WayBack::Open});
    EXPECT_EQ(voyage.stage, Asked);
    voyage.Handle({.what = Event::Passed, .seconds = 39});
    EXPECT_GT(voyage.left, 0);
    voyage.Handle({.what = Event::Passed, .seconds = 2});
    EXPECT_EQ(voyage.stage, Asked);
    EXPECT_EQ(voyage.left, 0);
}

TEST(VoyageTest, EveryMatchIsSettledOnceAndNobodyIsStuck)
{
    Explorer explorer;
    explorer.Add({}, "");
    std::map<Voyage::Stage, int> seen;
    while (!explorer.open.empty() && explorer.faults < 10) {
        const World world = explorer.open.front();
        explorer.open.pop_front();
        ++seen[world.voyage.stage];
        explorer.Explore(world);
    }
    EXPECT_EQ(seen.size(), 7u) << "all stages";
    RecordProperty("states", int(explorer.known.size()));
}

} // namespace
