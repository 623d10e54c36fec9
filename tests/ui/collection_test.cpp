#include "ui/collection_view.h"

#include "app/navigator.h"
#include "collection/test_economy.h"
#include "headless_game.h"
#include "progression/match_payment.h"
#include "progression/reward_show.h"

#include <gtest/gtest.h>

namespace {

struct CollectionViewTest : testing::Test {
    realtime::Rooms rooms{[] { return 0.; }};
    HeadlessGame game{rooms};
    Economy& economy = game.app.economy;
    CollectionView view{game.app};

    void Give(const char* item)
    {
        economy.inventory.Create(*economy.catalog.Find<data::InventoryItemDefinition>(item));
    }
    QString Newcomer() const { return view.property("newcomer").toString(); }
};

TEST_F(CollectionViewTest, CountsNewItemsPerTabUntilUsed)
{
    EXPECT_EQ(view.News(), (QVariantMap{{"Profile", 0}, {"Fleet", 0}, {"Weapons", 0}}));
    economy.wallet.Set(*economy.catalog.Find<data::Currency>("coin"), 100'000);
    view.buy("shipDestoyerSkin1");
    view.buy("shipCarrierSkin1");
    view.buy("title1");
    Give("weaponTorpedo");
    EXPECT_EQ(view.News(), (QVariantMap{{"Profile", 1}, {"Fleet", 2}, {"Weapons", 1}}));
    for (const char* item : {"shipCarrierSkin1", "title1", "weaponTorpedo"})
        view.use(item);
    EXPECT_EQ(view.News(), (QVariantMap{{"Profile", 0}, {"Fleet", 1}, {"Weapons", 0}}));
}

TEST_F(CollectionViewTest, RewardCountsAsNewAfterBeingShown)
{
    int told = 0, marked = 0;
    QObject::connect(&view, &CollectionView::changed, [&] {
        told = view.News()["Profile"].toInt();
        marked = int(std::ranges::count_if(view.Avatars(), [](auto& item) { return item.toMap()["isNew"].toBool(); }));
    });
    TakeFee(game.app);
    PayResult(game.app, MatchResult::Won);
    game.app.navigator.Send("Loading", "Finished");
    ASSERT_TRUE(game.RunUntil([&] { return game.app.rewards.Now() == RewardShow::Scene::Step; }, 20));
    EXPECT_EQ(told, 0);
    EXPECT_EQ(marked, 0);
    const auto isOver = [&] {
        game.app.rewards.Continue();
        return game.app.rewards.Now() == RewardShow::Scene::None;
    };
    ASSERT_TRUE(game.RunUntil(isOver, 5));
    game.Frame();
    EXPECT_EQ(told, 1);
    EXPECT_EQ(marked, 1);
}

TEST_F(CollectionViewTest, NewWeaponReplacesAnotherIfSlotsAreFull)
{
    Arm(economy, {"weaponTrio", "weaponBomb", "weaponTorpedo", "weaponHelicopter"});
    Give("weaponDrone");
    const QStringList before = view.Loadout();
    view.use("weaponDrone");
    EXPECT_EQ(Newcomer(), "weaponDrone");
    EXPECT_EQ(view.Loadout(), before);
    view.cancel();
    EXPECT_EQ(Newcomer(), "");
    EXPECT_EQ(view.Loadout(), before);

    view.use("weaponDrone");
    view.replace(1);
    EXPECT_EQ(Newcomer(), "");
    EXPECT_EQ(view.Loadout(), (QStringList{"weaponTrio", "weaponDrone", "weaponTorpedo", "weaponHelicopter"}));
}

} // namespace
