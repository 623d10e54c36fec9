#include "collection/commands.h"
#include "economy/economy.h"
#include "headless_game.h"
#include "player/components.h"
#include "player/settings.h"
#include "player/username.h"
#include "power_failure.h"
#include "temporary_folder.h"

#include <fmt/format.h>
#include <gtest/gtest.h>

namespace {

realtime::Rooms rooms{[] { return 0.; }};

/// A game with a save file that remains after it ends.
struct Game : HeadlessGame {
    explicit Game(const std::filesystem::path& folder) : HeadlessGame(realtime::LinkTo(rooms), 1, folder / "save")
    {
        Frame();
        Frame();
    }

    const data::InventoryItemDefinition& The(const char* item) const
    {
        return *app.catalog.Find<data::InventoryItemDefinition>(item);
    }

    /// Everything that the player can have changed in these tests.
    std::string Seen() const
    {
        return fmt::format("{}: {} coins, {} gems, {} free names, {} boosters; {}, music {}, reminders {}",
                           app.core.Get<PlayerUsername>().value, app.economy.Balance("coin"),
                           app.economy.Balance("gem"), app.economy.inventory.Count(The("usernameChangeTicket")),
                           app.economy.inventory.Count(The("xPBooster")), app.core.Get<PlayerLanguage>().value,
                           IsSwitchOn(app, "music"), IsSwitchOn(app, "notifications"));
    }
};

} // namespace

TEST(SavingTest, KillAtAnyWriteKeepsAllOrNothing)
{
    const struct {
        const char* name;
        std::function<void(App&)> act;
    } acts[] = {
        {"free name", [](App& app) { SetPlayerUsername(app, "Sara"); }},
        {"free name, then a paid one",
         [](App& app) {
             SetPlayerUsername(app, "Sara");
             SetPlayerUsername(app, "Anna");
         }},
        {"purchase", [](App& app) { BuyItem(app, "xPBooster"); }},
        {"language", [](App& app) { ChooseLanguage(app, "fa"); }},
        {"setting", [](App& app) { TurnSwitch(app, "music", false); }},
        {"reminders", [](App& app) { TurnSwitch(app, "notifications", false); }},
    };
    for (const auto& [name, act] : acts) {
        std::string before, after;
        bool isOver = false;
        for (int steps = -1; !isOver || steps == 0; ++steps) { // the first run is not interrupted
            SCOPED_TRACE(fmt::format("{}, killed after {} steps", name, steps));
            ASSERT_LT(steps, 50);
            const TemporaryFolder folder;
            {
                Game game(folder.path);
                game.app.economy.wallet.Set(*game.app.catalog.Find<data::Currency>("coin"), 6000);
                game.app.economy.inventory.DeleteAll(game.The("xPBooster"));
                game.Frame();
                before = game.Seen();
            }
            isOver = RunUntilPowerFailure([&] {
                Game game(folder.path);
                FailAfter(steps);
                act(game.app);
                game.Frame();
            });
            const std::string kept = Game(folder.path).Seen();
            if (steps < 0)
                after = kept;
            EXPECT_NE(after, before);
            EXPECT_TRUE(kept == after || (kept == before && !isOver)) << kept;
        }
    }
}

TEST(SavingTest, IdleGameWritesNothing)
{
    const TemporaryFolder folder;
    Game game(folder.path);
    int writes = 0;
    const Hook counting = game.app.save.onCacheSaved.Add([&] { ++writes; });
    for (int second = 0; second < 60; ++second)
        game.Frame(1);
    EXPECT_EQ(writes, 0);
}
