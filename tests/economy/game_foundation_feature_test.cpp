#include "economy/components.h"
#include "economy/economy.h"
#include "economy/features.h"
#include "economy/save_store.h"
#include "headless_game.h"

#include <gtest/gtest.h>

namespace {

/// The economy's part of a game.
struct Foundation {
    Foundation() { feature.Start(); }

    void Frame()
    {
        feature.Run();
        app.foundation.EndFrame();
    }

    template <class Kind>
    const Kind& Find(std::string_view key)
    {
        return *app.catalog.Find<Kind>(key);
    }

    realtime::Rooms rooms{[] { return 0.; }};
    HeadlessDevice device;
    App app{device, realtime::LinkTo(rooms), Random(1)};
    Feature feature = GameFoundationFeature(app);
};

/// What somebody sees who looks only at entities.
void ExpectMirror(App& app)
{
    for (const auto* currency : app.catalog.All<data::Currency>())
        EXPECT_EQ(app.foundation.Find<CatalogKey>(currency->key).Get<GFBalance>().value,
                  app.economy.wallet.Balance(*currency));
    std::size_t items = 0;
    for (const auto& item : app.economy.inventory.Items()) {
        ++items;
        ASSERT_TRUE(app.foundation.Find<InventoryItem>(item)) << item->definition->key;
    }
    EXPECT_EQ(app.foundation.With<InventoryItem>().size(), items);
}

} // namespace

TEST(GameFoundationFeatureTest, EntitiesFollowTheEconomyAndSoDoesTheFile)
{
    Foundation game;
    App& app = game.app;
    Random random(1);
    const auto transactions = app.catalog.All<data::VirtualTransaction>();
    const auto definitions = app.catalog.All<data::InventoryItemDefinition>();
    for (int frame = 0; frame < 300 && !testing::Test::HasFailure(); ++frame) {
        SCOPED_TRACE(testing::Message() << "frame " << frame);
        for (int action = random.Below(4); action > 0; --action) {
            app.economy.Buy(*random.Pick(transactions));
            app.economy.wallet.Add(game.Find<data::Currency>("coin"), random.Below(3000));
            if (!random.Below(5))
                app.economy.inventory.DeleteAll(*random.Pick(definitions));
        }
        game.Frame();
        ExpectMirror(app);
        const Economy restarted(app.catalog, app.save);
        EXPECT_EQ(restarted.inventory.Items().size(), app.economy.inventory.Items().size());
        EXPECT_EQ(restarted.wallet.Balance(game.Find<data::Currency>("coin")),
                  app.economy.wallet.Balance(game.Find<data::Currency>("coin")));
    }
}

TEST(GameFoundationFeatureTest, ChangesAndOutcomeAreMessagesOfOneFrame)
{
    Foundation game;
    game.app.economy.Buy(game.Find<data::VirtualTransaction>("buyXpBooster"));
    game.feature.Run();
    EXPECT_EQ(game.app.foundation.Get<GFCurrencyBalanceChanged>().prevBalance, 60);
    EXPECT_EQ(game.app.foundation.Get<ItemAdded>().value->definition->key, "xPBooster");
    EXPECT_EQ(game.app.foundation.Get<OnTransactionPurchaseSuccess>().value->key, "buyXpBooster");
    game.app.foundation.EndFrame();
    EXPECT_FALSE(game.app.foundation.Has<FoundationNotice>());
}

TEST(GameFoundationFeatureTest, ThingsOfLaterVersionsAreHiddenAndEssentialOnesGiven)
{
    Foundation game;
    const auto tag = [&](const char* key, const char* tag) {
        const_cast<data::InventoryItemDefinition&>(game.Find<data::InventoryItemDefinition>(key)).tags.push_back(tag);
    };
    tag("avatar0", "NotAvailableInPatch");
    tag("avatar1", "NotAvailableInPatch");
    tag("avatar1", "MustExist");
    tag("avatar2", "MustExist");
    game.app.foundation.Reset();
    game.feature.Start();
    EXPECT_FALSE(game.app.foundation.Find<CatalogKey>("avatar0"));
    EXPECT_TRUE(game.app.foundation.FindAll<InventoryKey>("avatar0").empty());
    EXPECT_TRUE(game.app.foundation.FindAll<InventoryKey>("avatar1").empty());
    EXPECT_EQ(game.app.foundation.FindAll<InventoryKey>("avatar2").size(), 1u);
    game.Frame();
    EXPECT_EQ(game.app.foundation.FindAll<InventoryKey>("avatar2").size(), 1u);
}

TEST(GameFoundationFeatureTest, AnEmptyStackEnds)
{
    Foundation game;
    const auto& ticket = game.Find<data::InventoryItemDefinition>("usernameChangeTicket");
    const_cast<data::InventoryItemDefinition&>(ticket).isStackable = true;
    const auto full = game.app.economy.inventory.Create(ticket, 2);
    game.app.economy.inventory.SetQuantity(game.app.economy.inventory.Of(ticket).front(), 0);
    game.Frame();
    EXPECT_EQ(game.app.economy.inventory.Of(ticket), std::vector{full});
    ExpectMirror(game.app);
}
