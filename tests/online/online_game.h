#pragma once

#include "app/app.h"
#include "app/components.h"
#include "board/components.h"
#include "board/fleet.h"
#include "ecs/feature.h"
#include "headless_game.h"
#include "match/components.h"
#include "match/features.h"
#include "match/match_flow.h"
#include "match/match_referee.h"
#include "online/components.h"
#include "online/features.h"
#include "online/realtime/client.h"
#include "platform/random.h"
#include "progression/features.h"

/// A game with its room client and the systems that use it, but without boards, weapons and shots.
struct OnlineGame {
    explicit OnlineGame(realtime::Rooms& rooms, std::uint32_t seed = 1)
        : app(device, realtime::LinkTo(rooms), Random(seed))
    {
        systems.Start();
    }

    void Frame(float seconds = 1 / 60.f)
    {
        device.clock.now += std::chrono::milliseconds(int(seconds * 1000));
        app.frameTime = seconds;
        app.realtime.Dispatch();
        systems.Run();
        for (Context* context : {&app.game, &app.core}) {
            context->NotifyListeners();
            context->EndFrame();
        }
    }

    void Frames(int count)
    {
        while (count--)
            Frame();
    }

    /// Starts a search with a random fleet.
    void Search() { app.game.Create().Add<PublishedFleet>(ToShipData(RandomFleet(app.random), true)); }

    bool IsMatched() const { return app.matchFlow.stage == MatchFlow::Stage::InMatch; }
    Entity Player(int id) { return app.game.Find<PlayerID>(id); }

    HeadlessDevice device;
    App app;
    Feature systems = Feature(app)
                          .Include(TimerFeature(app))
                          .Include(ProgressionFeature(app))
                          .Include(MatchFlowFeature(app))
                          .Include(FollowRoomFeature(app))
                          .Include(ProfilesFeature(app))
                          .Include(FakeOnlineFeature(app))
                          .Include(SendShotsFeature(app));
};

/// Rooms with a clock that tests advance.
struct TestRooms {
    double now = 1000;
    realtime::Rooms rooms{[this] { return now; }, MatchReferees(Opposition::Person, Random(1))};
};
