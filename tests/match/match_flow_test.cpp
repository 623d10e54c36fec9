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
struct Model {
    enum class Connection { None, Opening, Lobby, Room };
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
    Connection connection{};
    Request request{};
    Match match{};
    bool isBot = false;
    bool hasResumeData = false, hasNote = false; ///< stored on the device, even if the game is killed
    Away away{};
    bool hasGivenUp = false;
    bool wasAway = false; ///< at the time of the loss

    auto operator<=>(const Model&) const = default;
};

using Match = Model::Match;
using Connection = Model::Connection;
using Request = Model::Request;
using Away = Model::Away;

struct ModelChecker {
    std::map<Model, std::string> known; ///< explored states, with the events that lead there
    std::deque<Model> open;
    std::string path;
    int faults = 0;

    void Fail(const Model& model, const std::string& what)
    {
        if (++faults < 10)
            ADD_FAILURE() << what << " in stage " << int(model.matchFlow.stage) << " after:" << path;
    }

    void Add(const Model& model, const std::string& what)
    {
        if (known.emplace(model, path + "\n" + what).second)
            open.push_back(model);
    }

    static MatchFlow::InterruptedMatch InterruptedMatchOf(const Model& model)
    {
        using enum MatchFlow::InterruptedMatch;
        if (!model.hasResumeData || !model.hasNote)
            return None;
        if (model.isBot && model.match == Match::Met)
            return Unbegun;
        if (model.away == Away::Short)
            return Open;
        return model.isBot || model.away == Away::TooLong ? Closed : ForResult;
    }

    void Disconnect(Model& model)
    {
        if (model.match == Match::Waiting || (model.match == Match::Met && !model.isBot))
            model.match = Match::None; // called off
        model.connection = Connection::None;
        model.request = Request::None;
    }

    void Execute(Model& model, Action action)
    {
        const bool hasWinner = model.match == Match::Won || model.match == Match::Lost;
        const auto settle = [&](bool isTrue, const char* fault) {
            if (model.hasNote && !isTrue)
                Fail(model, fault);
            model.hasNote = false;
            Add(Killed(model), "killed before the resume data is deleted");
            model.hasResumeData = false;
            model.isBot = false;
            model.match = Match::None;
            model.hasGivenUp = false;
            model.wasAway = false;
        };
        switch (action) {
        case Action::Connect:
            if (model.connection != Connection::None)
                Fail(model, "connects twice");
            model.connection = Connection::Opening;
            break;
        case Action::FindRoom:
            model.request = Request::Find;
            break;
        case Action::OpenRoom:
            model.request = Request::Open;
            break;
        case Action::SearchAgain:
            model.request = Request::Lobby;
            break;
        case Action::PlayBot:
            Disconnect(model);
            model.isBot = true;
            model.connection = Connection::Room;
            model.match = Match::Met;
            break;
        case Action::EnterRoom:
            if (!model.hasResumeData)
                Fail(model, "returns without resume data");
            model.request = Request::Enter;
            break;
        case Action::Resign:
            if (model.match == Match::Running)
                model.match = Match::Lost;
            break;
        case Action::Leave:
        case Action::Reset:
            Disconnect(model);
            break;
        case Action::SaveResumeData:
            model.hasResumeData = true;
            model.away = Away::Short;
            break;
        case Action::TakeFee:
            if (model.hasNote || !model.hasResumeData)
                Fail(model, "takes a fee without resume data, or while another result is owed");
            model.hasNote = true;
            break;
        case Action::ReturnFee:
            settle(!hasWinner, "returns the fee of a match with a result");
            break;
        case Action::PayWin:
            settle(model.match == Match::Won, "pays a win for a match that was not won");
            break;
        case Action::PayLoss:
            settle(model.match == Match::Lost && !model.wasAway,
                   "counts a loss on the board that did not happen there");
            break;
        case Action::PayAbsence:
            settle(model.match == Match::Lost || model.hasGivenUp || (model.isBot && model.away != Away::Short) ||
                       model.away == Away::TooLong,
                   "counts a loss for a match that was not lost");
            break;
        }
    }

    /// Applies the event, then its actions one by one. The game can be killed after each.
    void Apply(Model model, const Event& event, const std::string& what)
    {
        const MatchFlow::Actions actions = model.matchFlow.Handle(event);
        for (const Action action : actions) {
            Add(Killed(model), what + ", and is killed before action " + std::to_string(int(action)));
            Execute(model, action);
        }
        const ScreenName before = model.shown;
        model.shown = model.matchFlow.Screen(model.shown);
        CheckScreen(model);
        Add(model, what);
        if (model.shown == screens::MainMenu && before != model.shown)
            Apply(model, {.what = Event::MenuShown, .interrupted = InterruptedMatchOf(model)}, "the menu is shown");
    }

    Model Killed(Model model)
    {
        Disconnect(model);
        model.matchFlow = {};
        model.shown = screens::Loading;
        model.hasGivenUp = false;
        return model;
    }

    void CheckScreen(const Model& model)
    {
        const bool isOfMatch = model.shown == screens::MatchMaking || model.shown == screens::MatchFound ||
            model.shown == screens::GameBoard;
        const MatchFlow::Stage stage = model.matchFlow.stage;
        const bool isInMatch = stage == Searching || stage == InMatch || stage == Paused || stage == Returning;
        if (isOfMatch != isInMatch)
            Fail(model, "shows " + std::string(model.shown.name));
    }

    /// Without any external event, every wait must end. A match can end through its room or through a lost connection.
    void CheckWaitsEnd(const Model& model)
    {
        MatchFlow matchFlow = model.matchFlow;
        const auto waits = [&] {
            const bool isInMatch = matchFlow.stage == InMatch && matchFlow.result == MatchFlow::Result::None;
            return matchFlow.stage != Idle && matchFlow.stage != Paused && !isInMatch;
        };
        if (matchFlow.stage == ReturnOffered)
            matchFlow.Handle({.what = Event::ReturnDeclined, .interrupted = MatchFlow::InterruptedMatch::Open});
        for (int seconds = 0; seconds < 12 && waits(); ++seconds)
            matchFlow.Handle({.what = Event::TimePassed, .seconds = 1});
        if (waits())
            Fail(model, "waits forever");
    }

    void Explore(const Model& model);
    void TryPlayer(const Model& model);
    void TryConnection(const Model& model);
    void TryMatch(const Model& model);
};

void ModelChecker::Explore(const Model& model)
{
    path = known[model];
    CheckWaitsEnd(model);
    Add(Killed(model), "killed");
    if (model.shown == screens::Loading) {
        Model home = model;
        home.shown = screens::MainMenu;
        Apply(home, {.what = Event::MenuShown, .interrupted = InterruptedMatchOf(home)}, "restarted");
        if (!model.hasResumeData)
            return;
    }
    TryMatch(model);
    if (model.shown == screens::Loading)
        return;
    TryPlayer(model);
    if (model.matchFlow.stage == Paused)
        return;
    TryConnection(model);
    Apply(model, {.what = Event::TimePassed, .seconds = 1}, "one second");
}

void ModelChecker::TryPlayer(const Model& model)
{
    const MatchFlow& matchFlow = model.matchFlow;
    const MatchFlow::InterruptedMatch interrupted = InterruptedMatchOf(model);
    const auto navigate = [&](ScreenName screen) {
        Model there = model;
        if (there.shown == screens::Victory || there.shown == screens::Defeat)
            Disconnect(there); // the boards were set up until now
        there.shown = screen;
        Add(there, "goes to " + std::string(screen.name));
        if (screen == screens::MainMenu)
            Apply(there, {.what = Event::MenuShown, .interrupted = InterruptedMatchOf(there)}, "the menu is shown");
    };
    if (matchFlow.stage == Paused)
        return Apply(model, {.what = Event::AppResumed, .interrupted = interrupted}, "game resumed");
    Apply(model, {.what = Event::AppPaused}, "game paused");
    if (matchFlow.stage == ReturnOffered) {
        Apply(model, {.what = Event::ReturnAccepted, .interrupted = interrupted}, "accepts to return");
        Model loser = model;
        loser.hasGivenUp = true;
        Apply(loser, {.what = Event::ReturnDeclined, .interrupted = interrupted}, "declines to return");
    } else if (matchFlow.notice != MatchFlow::Notice::None) {
        Apply(model, {.what = Event::NoticeConfirmed, .interrupted = interrupted}, "confirms the message");
    } else if (matchFlow.stage == Searching) {
        Apply(model, {.what = Event::Cancelled}, "cancels");
    } else if (matchFlow.stage == Idle || matchFlow.stage == Resigning) {
        if (model.shown == screens::BoardSetUp)
            Apply(model, {.what = Event::Started, .seconds = 2}, "searches");
        navigate(model.shown == screens::MainMenu ? screens::BoardSetUp : screens::MainMenu);
    }
}

void ModelChecker::TryConnection(const Model& model)
{
    Model next = model;
    next.request = Request::None;
    if (model.connection != Connection::None && !model.isBot) {
        Model cut = model;
        Disconnect(cut);
        Apply(cut, {.what = Event::ConnectionLost}, "connection lost");
        cut.match = Match::None;
        Apply(cut, {.what = Event::ConnectionLost}, "server crashed");
    }
    if (model.connection == Connection::Opening || model.request == Request::Lobby) {
        if (next.connection == Connection::Room && next.match != Match::Waiting)
            return; // the opponent has joined first
        if (next.match == Match::Waiting)
            next.match = Match::None;
        next.connection = Connection::Lobby;
        return Apply(next, {.what = Event::InLobby}, "is in the lobby");
    }
    switch (model.request) {
    case Request::Find:
        if (!model.isBot)
            Apply(next, {.what = Event::NoOpenRoom}, "no open room");
        next.connection = Connection::Room;
        next.match = Match::Met;
        return Apply(next, {.what = Event::Together}, "joins an opponent");
    case Request::Open:
        next.connection = Connection::Room;
        next.match = Match::Waiting;
        return Apply(next, {.what = Event::Alone, .seconds = 2}, "alone in a room");
    case Request::Enter:
        if (model.match == Match::None)
            return Apply(next, {.what = Event::RoomGone}, "room no longer exists");
        next.connection = Connection::Room;
        return Apply(next, {.what = Event::Together}, "returned to the room");
    default:
        return;
    }
}

void ModelChecker::TryMatch(const Model& model)
{
    const auto turn = [&](Match match, Event::What what, const char* description) {
        Model next = model;
        next.match = match;
        next.wasAway = match == Match::Lost && (model.wasAway || model.connection != Connection::Room);
        if (model.connection == Connection::Room)
            Apply(next, {.what = what, .seconds = 1}, description);
        else if (match != model.match)
            Add(next, description + std::string(", while away"));
    };
    const bool isThere = model.connection == Connection::Room;
    if (!isThere && model.matchFlow.stage != InMatch)
        for (const Event::What what : {Event::Began, Event::BoardsChanged, Event::Won, Event::Lost, Event::CalledOff})
            Apply(model, {.what = what, .seconds = 1}, "late event " + std::to_string(int(what)));
    if (!isThere && model.hasResumeData && model.away != Away::TooLong && model.matchFlow.stage != InMatch) {
        Model later = model;
        later.away = model.away == Away::Short ? Away::Long : Away::TooLong;
        if (later.match == Match::Running && !later.isBot) {
            later.match = Match::Lost;
            later.wasAway = true;
        }
        Add(later, "much later");
    }
    switch (model.match) {
    case Match::Waiting:
        return isThere ? turn(Match::Met, Event::Together, "opponent joins") : void();
    case Match::Met:
        if (!isThere)
            return;
        turn(Match::Met, Event::Began, "match begins");
        if (model.hasNote)
            turn(Match::Running, Event::BoardsChanged, "both fleets placed");
        return turn(Match::None, Event::CalledOff, "called off");
    case Match::Running:
        if (isThere)
            turn(Match::Running, Event::BoardsChanged, "shot");
        if (!isThere && model.isBot)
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
    ModelChecker checker;
    checker.Add({}, "");
    std::map<MatchFlow::Stage, int> seen;
    while (!checker.open.empty() && checker.faults < 10) {
        const Model model = checker.open.front();
        checker.open.pop_front();
        ++seen[model.matchFlow.stage];
        checker.Explore(model);
    }
    EXPECT_EQ(seen.size(), 7u) << "all stages";
    RecordProperty("states", int(checker.known.size()));
}

} // namespace
