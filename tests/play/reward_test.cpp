#include "app/navigator.h"
#include "collection/commands.h"
#include "economy/economy.h"
#include "match/components.h"
#include "match/match_flow.h"
#include "online/commands.h"
#include "online/components.h"
#include "online/network/remote_rooms.h"
#include "play/test_player.h"
#include "player/components.h"
#include "progression/components.h"
#include "temporary_folder.h"

#include <fmt/format.h>
#include <gtest/gtest.h>

namespace {

std::int64_t Balance(const App& app, const char* currency) { return app.economy.Balance(currency); }

/// A new player against the bot. The game can be killed at any moment and restarted.
struct Career : Simulation {
    explicit Career(std::uint32_t seed) : seed(seed) { Start(); }

    /// Starts the game with the data that is stored on the device.
    void Start()
    {
        const std::unique_ptr<TestPlayer> before = std::move(player);
        player = std::make_unique<TestPlayer>(realtime::LinkTo(rooms), seed + 1000 * starts++, folder.path / "save");
        if (!before)
            return;
        player->device.preferences = before->device.preferences;
        player->device.clock.now = before->device.clock.now;
    }

    bool IsPaid() const { return player->app.core.Has<LastMatchReward>(); }

    void Frame()
    {
        player->Act();
        player->Frame();
    }

    /// Continues until the match has ended, and returns to it if necessary. Gives up if there is no match.
    void PlayOn()
    {
        App& app = player->app;
        if (app.navigator.Current() == screens::Loading)
            app.navigator.Send("Loading", "Finished");
        for (int idle = 0; !IsPaid() && idle < 300; ++idle) {
            if (app.matchFlow.stage == MatchFlow::Stage::ReturnOffered)
                ReturnToMatch(app);
            if (app.navigator.Current() != screens::MainMenu)
                idle = 0;
            Frame();
        }
    }

    TemporaryFolder folder;
    std::uint32_t seed;
    std::uint32_t starts = 0;
    std::unique_ptr<TestPlayer> player;
};

} // namespace

TEST(RewardTest, MatchPaysOnceDespiteKillNearEnd)
{
    for (const std::uint32_t seed : {1, 2, 3}) {
        int end = 0; // number of frames until the match is paid
        for (Career career(seed); !career.IsPaid(); ++end) {
            if (end == 0)
                career.player->Search();
            career.Frame();
        }
        for (int killed = end - 8; killed < end + 8; ++killed) {
            Career career(seed);
            career.player->Search();
            for (int frame = 0; frame < killed; ++frame)
                career.Frame();
            career.Start();
            career.PlayOn();
            career.Start();
            career.player->Frame();

            const App& app = career.player->app;
            const bool isWon = app.core.Get<PlayerWinCounter>().value == 1;
            SCOPED_TRACE(fmt::format("seed {}, killed {} frames after the payment, {}", seed, killed - end,
                                     isWon ? "won" : "lost"));
            EXPECT_EQ(Balance(app, "xp"), isWon ? 45 : 18) << "with the booster of the first day";
            EXPECT_EQ(Balance(app, "coin"), isWon ? 500 + 200 + 200 : 500);
            EXPECT_EQ(Balance(app, "paidStep"), isWon ? 2 : 0);
            EXPECT_EQ(app.core.Get<PlayerPlayedMatchCounter>().value, 1);
        }
    }
}

TEST(RewardTest, RewardOfFirstWinIsWornInSecondMatch)
{
    const auto win = [](std::uint32_t seed) {
        auto career = std::make_unique<Career>(seed);
        career->player->Search();
        career->PlayOn();
        return career->player->app.core.Get<PlayerWinCounter>().value ? std::move(career) : nullptr;
    };
    std::unique_ptr<Career> career;
    for (std::uint32_t seed = 1; !career; ++seed)
        career = win(seed);
    ASSERT_TRUE(UseItem(career->player->app, "avatar1"));
    career->Frame();
    career->Start(); // after a long time without power
    career->player->Search();
    App& app = career->player->app;
    for (int frame = 0; frame < 2000 && !app.game.Has<Turn>(); ++frame)
        career->Frame();
    EXPECT_EQ(app.core.Get<PlayerPlayedMatchCounter>().value, 2);
    const Entity profile = app.game.Find<PlayerPropertyOwner>(data::PlayerPropertyOwner::Self);
    EXPECT_EQ(profile.Get<PlayerPropertySpot>().value.avatarKey, "avatar1");
}

class TheOpponentTest : public testing::TestWithParam<bool> {};
INSTANTIATE_TEST_SUITE_P(, TheOpponentTest, testing::Bool(),
                         [](const auto& isRemote) { return isRemote.param ? "OverTheNetwork" : "InOneProcess"; });

TEST_P(TheOpponentTest, SeesPlayersProfile)
{
    Simulation simulation;
    realtime::TestServer server;
    const auto link = [&](const char* key) {
        return GetParam()
            ? realtime::LinkTo({"", key}, std::make_unique<realtime::TestSocket>(server), [&] { return server.now; })
            : realtime::LinkTo(simulation.rooms);
    };
    TestPlayer one(link("one"), 1), two(link("two"), 2);
    Economy& economy = one.app.economy;
    for (const char* item : {"avatar5", "frame3", "title7", "shipCarrierSkin4", "weaponDrone"}) {
        economy.inventory.Create(*one.app.catalog.Find<data::InventoryItemDefinition>(item));
        ASSERT_TRUE(UseItem(one.app, item));
    }
    economy.wallet.Set(*one.app.catalog.Find<data::Currency>("xp"), 120);
    const auto isBegun = [&] {
        server.now = 100 + simulation.seconds;
        server.rooms.Update();
        return two.app.game.Has<Turn>();
    };
    one.Search();
    simulation.Play({&one}, isBegun, 1);
    two.Search();
    ASSERT_TRUE(simulation.Play({&one, &two}, isBegun, 20));

    const Entity profile = two.app.game.Find<PlayerPropertyOwner>(data::PlayerPropertyOwner::NonSelf);
    const PlayerPropertySpots& seen = profile.Get<PlayerPropertySpot>().value;
    EXPECT_EQ(seen.avatarKey, "avatar5");
    EXPECT_EQ(seen.frameKey, "frame3");
    EXPECT_EQ(seen.titleKey, "title7");
    EXPECT_EQ(seen.shipSkins.at(ShipSkin::Carrier), "coralReef");
    EXPECT_EQ(seen.shipSkins.at(ShipSkin::Korvane), "default/default_01");
    EXPECT_EQ(seen.weapons, (std::vector<std::string>{"weaponTrio", "weaponBomb", "weaponDrone"}));
    EXPECT_EQ(seen.level, 3);
}
