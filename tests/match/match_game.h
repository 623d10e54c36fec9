#pragma once

#include "app/app.h"
#include "app/components.h"
#include "board/fleet.h"
#include "board/lookup.h"
#include "game_controller.h"
#include "headless_game.h"
#include "match/boards.h"
#include "match/components.h"
#include "match/features.h"
#include "weapons/features.h"

/// A match with both boards, without a room. The player is player 1, and tests start the turns. Both fleets are at the
/// left edge, with ship 0 in the top row and one ship in each row below.
struct MatchGame {
    MatchGame()
    {
        MatchFacts match;
        for (const int id : {1, 2})
            match[id].fleet = std::make_shared<const ShipData>(ToShipData(fleet, true));
        ShowBoards(app.game, match, 1);
        Frame();
    }

    void Frame(float seconds = 1 / 60.f) { controller.Frame(seconds); }

    Entity PlayerWith(int id) { return app.game.Find<PlayerID>(id); }

    void GiveTurn(int player, int actions)
    {
        if (const Entity holder = app.game.Holder<Turn>(); holder && holder != PlayerWith(player))
            holder.Remove<Turn>();
        PlayerWith(player).Replace<Turn>(actions);
    }

    const Fleet fleet = [] {
        Fleet rows;
        for (int ship = 0; ship < GameConfig::ShipCount; ++ship)
            rows[ship] = {.head = {ship, 0}, .length = shipKinds[ship].length};
        return rows;
    }();
    realtime::Rooms rooms{[] { return 0.; }};
    HeadlessDevice device;
    App app{device, realtime::LinkTo(rooms), Random(1)};
    GameController controller{app, Feature(app).Include(TimerFeature(app)).Include(FiringFeature(app))};
};
