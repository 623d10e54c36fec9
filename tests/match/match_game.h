#pragma once

#include "app/app.h"
#include "app/components.h"
#include "board/features.h"
#include "board/fleet.h"
#include "board/lookup.h"
#include "ecs/feature.h"
#include "headless_game.h"
#include "match/components.h"
#include "match/features.h"
#include "online/components.h"
#include "online/realtime/rooms.h"

/// The rules of a match with both boards, and the test in the place of the room. The player here is player 1.
/// Both fleets lie at the left edge: ship 0 in the top row, each ship below the one before it.
struct MatchGame {
    MatchGame()
    {
        systems.Start();
        for (const int id : {1, 2}) {
            const Entity player = app.game.Create();
            player.Set<Player>();
            player.Add<PlayerID>(id);
            player.Set<SelfPlayer>(id == 1);
            player.Set<OtherPlayer>(id == 2);
            player.Add<PlayerShipDataFromPhoton>(ToShipData(fleet, true));
        }
        Frame();
    }

    void Frame(float seconds = 1 / 60.f)
    {
        app.frameTime = seconds;
        systems.Run();
        app.game.Tell();
        app.game.EndFrame();
    }

    Entity PlayerWith(int id) { return app.game.Find<PlayerID>(id); }

    void GiveTurn(int player, int actions, float seconds = 30)
    {
        if (const Entity holder = app.game.Holder<Turn>()) {
            holder.Remove<Turn>();
            holder.Remove<TurnTimer>();
            holder.Clear<TimeOut>();
        }
        PlayerWith(player).Add<Turn>(actions);
        PlayerWith(player).Add<TurnTimer>(seconds);
    }

    /// A shot as it comes back from the room. It is resolved in the next frame.
    void Receive(int sender, std::vector<int> tiles)
    {
        for (const int tile : tiles)
            GetPlayerTile(app.game, OpponentOf(sender), tile).Set<Hit>();
        app.game.Create().Add<FireRoomPropertiesFromPhoton>(FiredTilesData{OpponentOf(sender), sender, tiles});
    }

    const Fleet fleet = [] {
        Fleet rows;
        for (int ship = 0; ship < GameConfig::ShipCount; ++ship)
            rows[ship] = {.head = {ship, 0}, .length = GameConfig::ShipsLength[ship]};
        return rows;
    }();
    realtime::Rooms rooms{[] { return 0.; }};
    HeadlessDevice device;
    App app{device, realtime::LinkTo(rooms), Random(1)};
    Feature systems = Feature(app)
                          .Include(TimerFeature(app))
                          .Include(OpponentLeftFeature(app))
                          .Include(EndMatchFeature(app))
                          .Include(SelfPlayerFeature(app))
                          .Include(OtherPlayerFeature(app))
                          .Include(MatchFeature(app));
};
