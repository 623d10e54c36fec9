#include "play/traveller.h"

#include "app/components.h"
#include "app/life_cycle_service.h"
#include "app/navigator.h"
#include "app/room_settings.h"
#include "app/save_store.h"
#include "board/lookup.h"
#include "match/components.h"
#include "match/match_flow.h"
#include "online/commands.h"
#include "online/components.h"
#include "online/realtime/client.h"
#include "player/saved_keys.h"

#include <fmt/format.h>

#include <cmath>

using namespace realtime;

Traveller::Traveller(TestServer& server, std::uint32_t seed) : server(server), seed(seed)
{
    Start();
    captain->Search();
}

void Traveller::Start()
{
    std::unique_ptr<Captain> before = std::move(captain);
    socket = new TestSocket(server);
    captain = std::make_unique<Captain>(LinkTo({"", "key " + std::to_string(seed)}, std::unique_ptr<WebSocket>(socket),
                                               [&server = server] { return server.now; }),
                                        seed + 10000 * starts++);
    captain->app.roomSettings.secondsUntilBot = RoomSettings::waitForAPerson;
    if (before) {
        captain->GoOnAfter(*before);
        dead.push_back(std::move(before));
    }

    const auto learn = [this](End what) { return [this, what] { end = what; }; };
    Context& game = captain->app.game;
    news.clear();
    news.push_back(game.OnAdded<Winner>(learn(End::Won)));
    news.push_back(game.OnAdded<Loser>(learn(End::Lost)));
}

void Traveller::Suffer(Trouble what, double seconds)
{
    trouble = what;
    troubleUntil = server.now + seconds;
    isRecovered = false;
    switch (trouble) {
    case Trouble::Suspended:
        return captain->app.lifeCycle.PauseAction();
    case Trouble::WindowClosed:
        return captain->app.lifeCycle.QuitAction();
    case Trouble::NetworkLost:
        socket->reach = WebSocket::State::Unresolved;
        return socket->Close();
    case Trouble::NetworkStalled:
        socket->reach = WebSocket::State::Connecting;
        socket->isStuck = true;
        return;
    case Trouble::Frozen:
    case Trouble::Killed:
        return;
    }
}

void Traveller::Recover()
{
    isRecovered = true;
    switch (trouble) {
    case Trouble::Suspended:
        return captain->app.lifeCycle.ResumeAction();
    case Trouble::Killed:
    case Trouble::WindowClosed:
        return Start();
    case Trouble::NetworkLost:
    case Trouble::NetworkStalled:
        socket->reach = WebSocket::State::Open;
        if (!socket->session)
            socket->underWay.clear();
        return socket->Free();
    case Trouble::Frozen:
        return;
    }
}

void Traveller::Frame()
{
    const std::chrono::duration<double> time(server.now);
    captain->device.clock.now =
        ManualClock().now + std::chrono::duration_cast<std::chrono::system_clock::duration>(time);
    if (!IsInTrouble() && !isRecovered)
        Recover();
    const bool hasGame = isRecovered || trouble == Trouble::NetworkLost || trouble == Trouble::NetworkStalled;
    if (!hasGame)
        return;
    LookAfter();
    captain->Act();
    captain->Frame();
    isAgainstTheBot |= captain->app.realtime.IsOffline();
    if (isRecovered)
        CountWait();
}

void Traveller::LookAfter()
{
    App& app = captain->app;
    if (app.navigator.Current() == screens::Loading)
        app.navigator.Send("Loading", "Finished");
    if (app.matchFlow.stage == MatchFlow::Stage::ReturnOffered)
        ReturnToMatch(app);
    if (app.matchFlow.notice == MatchFlow::Notice::NoOpponent)
        end = End::NotFound;
    if (app.matchFlow.notice == MatchFlow::Notice::CalledOff || app.matchFlow.notice == MatchFlow::Notice::TooLate)
        end = End::Missed;
    const bool isInMenu =
        app.navigator.Current() == screens::MainMenu || app.navigator.Current() == screens::BoardSetUp;
    idle = isInMenu && isRecovered ? idle + HeadlessGame::frame : 0;
    if (isInMenu && std::fmod(idle, 1) < HeadlessGame::frame)
        DismissMessage(app); // the message about the failure
}

void Traveller::CountWait()
{
    Context& game = captain->app.game;
    const Entity holder = game.Holder<Turn>();
    std::string sign =
        fmt::format("{} {} {} {}", captain->app.navigator.Current().name, game.With<TileId, Destroyed>().size(),
                    holder ? holder.Get<PlayerID>().value : 0, int(end));
    waited = sign == lastSign ? waited + HeadlessGame::frame : 0;
    lastSign = std::move(sign);
    if (!IsDone())
        longestWait = std::max(longestWait, waited);
}
