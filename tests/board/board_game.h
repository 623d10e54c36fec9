#pragma once

#include "board/components.h"
#include "board/features.h"
#include "board/fleet.h"
#include "board/lookup.h"
#include "ecs/feature.h"
#include "headless_game.h"

/// The boards of a match alone, frame by frame.
struct BoardGame {
    void Frame(int times = 1)
    {
        for (; times > 0; --times) {
            features.Run();
            app.game.Tell();
            app.game.EndFrame();
            app.ui.EndFrame();
        }
    }

    HeadlessDevice device;
    realtime::Rooms rooms{[] { return 0.; }};
    App app{device, realtime::LinkTo(rooms), Random(1)};
    Feature features = Feature(app)
                           .Include(RestoreBoardsFeature(app))
                           .Include(SelfPlayerFeature(app))
                           .Include(OtherPlayerFeature(app));
};
