#include "play/unreliable_device.h"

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

UnreliableDevice::UnreliableDevice(TestServer& server, std::uint32_t seed) : server(server), seed(seed)
{
    Start();
    player->Search();
}

void UnreliableDevice::Start()
{
    std::unique_ptr<TestPlayer> before = std::move(player);
    socket = new TestSocket(server);
    player =
        std::make_unique<TestPlayer>(LinkTo({"", "key " + std::to_string(seed)}, std::unique_ptr<WebSocket>(socket),
                                            [&server = server] { return server.now; }),
                                     seed + 10000 * starts++);
    player->app.roomSettings.secondsUntilBot = RoomSettings::waitForAPerson;
    if (before) {
        player->GoOnAfter(*before);
        poweredOff.push_back(std::move(before));
    }

    const auto record = [this](End what) { return [this, what] { end = what; }; };
    Context& game = player->app.game;
    subscriptions.clear();
    subscriptions.push_back(game.OnAdded<Winner>(record(End::Won)));
    subscriptions.push_back(game.OnAdded<Loser>(record(End::Lost)));
}

void UnreliableDevice::Interrupt(Interruption what, double seconds)
{
    interruption = what;
    interruptedUntil = server.now + seconds;
    isRecovered = false;
    switch (interruption) {
    case Interruption::Suspended:
        return player->app.lifeCycle.PauseAction();
    case Interruption::WindowClosed:
        return player->app.lifeCycle.QuitAction();
    case Interruption::NetworkLost:
        socket->reach = WebSocket::State::Unresolved;
        return socket->Close();
    case Interruption::NetworkStalled:
        socket->reach = WebSocket::State::Connecting;
        socket->isStalled = true;
        return;
    case Interruption::Frozen:
    case Interruption::Killed:
        return;
    }
}

void UnreliableDevice::Recover()
{
    isRecovered = true;
    switch (interruption) {
    case Interruption::Suspended:
        return player->app.lifeCycle.ResumeAction();
    case Interruption::Killed:
    case Interruption::WindowClosed:
        return Start();
    case Interruption::NetworkLost:
    case Interruption::NetworkStalled:
        socket->reach = WebSocket::State::Open;
        if (!socket->session)
            socket->delayed.clear();
        return socket->Resume();
    case Interruption::Frozen:
        return;
    }
}

void UnreliableDevice::Frame()
{
    const std::chrono::duration<double> time(server.now);
    player->device.clock.now =
        ManualClock().now + std::chrono::duration_cast<std::chrono::system_clock::duration>(time);
    if (!IsInterrupted() && !isRecovered)
        Recover();
    const bool hasGame =
        isRecovered || interruption == Interruption::NetworkLost || interruption == Interruption::NetworkStalled;
    if (!hasGame)
        return;
    HandleScreens();
    player->Act();
    player->Frame();
    isAgainstTheBot |= player->app.realtime.IsOffline();
    if (isRecovered)
        CountWait();
}

void UnreliableDevice::HandleScreens()
{
    App& app = player->app;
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

void UnreliableDevice::CountWait()
{
    Context& game = player->app.game;
    const Entity holder = game.Holder<Turn>();
    std::string visibleState =
        fmt::format("{} {} {} {}", player->app.navigator.Current().name, game.With<TileId, Destroyed>().size(),
                    holder ? holder.Get<PlayerID>().value : 0, int(end));
    waited = visibleState == lastVisibleState ? waited + HeadlessGame::frame : 0;
    lastVisibleState = std::move(visibleState);
    if (!IsDone())
        longestWait = std::max(longestWait, waited);
}
