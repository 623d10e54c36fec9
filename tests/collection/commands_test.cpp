#include "collection/commands.h"

#include "collection/shelf.h"
#include "collection/test_economy.h"
#include "headless_game.h"

#include <gtest/gtest.h>

TEST(CollectionCommandsTest, BoughtItemsCanBeWornAndWeaponsSwapped)
{
    realtime::Rooms rooms{[] { return 0.; }};
    HeadlessGame game(rooms);
    App& app = game.app;
    const Shelf avatars = ReadShelf(app.economy.catalog, "profileAvatarItem");
    const auto offer = std::ranges::find(avatars, Standing::ForSale,
                                         [&](const Offer& offer) { return StandingOf(app.economy, offer); });
    ASSERT_NE(offer, avatars.end());
    const std::string avatar = offer->item->key;
    app.economy.wallet.Set(*app.economy.catalog.Find<data::Currency>("coin"), 0);
    EXPECT_FALSE(UseItem(app, avatar));
    EXPECT_FALSE(BuyItem(app, avatar)) << "too expensive";
    app.economy.wallet.Set(*app.economy.catalog.Find<data::Currency>("coin"), 100'000);
    EXPECT_TRUE(BuyItem(app, avatar));
    EXPECT_TRUE(UseItem(app, avatar));
    EXPECT_EQ(StandingOf(app.economy, *offer), Standing::Worn);

    Arm(app.economy, {"weaponTrio", "weaponBomb"});
    EXPECT_TRUE(RemoveWeapon(app, "weaponTrio"));
    EXPECT_FALSE(RemoveWeapon(app, "weaponTrio"));
    EXPECT_TRUE(ReplaceWeapon(app, "weaponBomb", "weaponTrio"));
    EXPECT_FALSE(ReplaceWeapon(app, "weaponBomb", "weaponTorpedo"));
}
