#include "app/save_store.h"
#include "economy/components.h"
#include "economy/economy.h"
#include "economy/features.h"
#include "headless_game.h"

#include <gtest/gtest.h>

TEST(EconomyFeatureTest, ChangeIsSavedImmediatelyAndReportedOnce)
{
    realtime::Rooms rooms{[] { return 0.; }};
    HeadlessDevice device;
    App app{device, realtime::LinkTo(rooms), Random(1)};
    Feature feature = EconomyFeature(app);
    const auto& coin = *app.catalog.Find<data::Currency>("coin");
    int told = 0, written = 0;
    const Subscription listening = app.core.OnAdded<EconomyChanged>([&] { ++told; });
    const Hook counting = app.save.onCacheSaved.Add([&] { ++written; });
    const auto frame = [&] {
        feature.Run();
        app.core.NotifyListeners();
        app.core.EndFrame();
        app.save.EndFrame(0);
    };

    frame();
    EXPECT_EQ(told, 0);
    written = 0;
    app.economy.wallet.Add(coin, 10);
    app.economy.Buy(*app.catalog.Find<data::VirtualTransaction>("buyXpBooster"));
    frame();
    frame();
    EXPECT_EQ(told, 1);
    EXPECT_EQ(written, 1);
    EXPECT_EQ(Economy(app.catalog, app.save).wallet.Balance(coin), 510);
}
