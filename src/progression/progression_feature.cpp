#include "app/app.h"
#include "app/navigator.h"
#include "app/save_store.h"
#include "app/time_text.h"
#include "app/utility.h"
#include "ecs/feature.h"
#include "match/components.h"
#include "match/rules.h"
#include "platform/clock.h"
#include "player/components.h"
#include "player/player_prefs_keys.h"
#include "progression/boosters.h"
#include "progression/components.h"
#include "progression/features.h"

namespace {

void SelectLastIsland_System(App& app, const Entities&)
{
    const int last = ParseInteger(app.save.GetString(PlayerPrefsKeys::SelectedIslandId, "0")).value_or(0);
    app.core.Replace<SelectedIslandID>(IsOpen(app.economy, last) ? last : LatestIsland(app.economy));
}

void UnlockWeapon_System(App& app, const Entities&) { UnlockWeapon(app.economy); }

// Boosters.

void GiveFreeBoosters_System(App& app, const Entities&)
{
    const auto now = app.clock.Now();
    if (app.core.Has<NextFreeBoosters>() && now < app.core.Get<NextFreeBoosters>().value)
        return;
    const auto local = ToLocalTime(now);
    app.core.Replace<NextFreeBoosters>(now + (GiveDailyBoosters(app.economy, app.save, local) - local));
}

// Matches.

/// At once: whenever the game is killed, the file has either the note of the match or its reward.
void Keep(App& app)
{
    app.economy.Save();
    app.save.PerformSave();
}

template <class Counter>
void CountUp(App& app, std::string_view key)
{
    const int count = app.core.Get<Counter>().value + 1;
    app.core.Replace<Counter>(count);
    app.save.SetString(key, std::to_string(count));
}

void PayFee_MatchStarted_System(App& app, const Entities&)
{
    if (IsRestoring(app.game))
        return; // it was paid when the match began
    CountUp<PlayerPlayedMatchCounter>(app, PlayerPrefsKeys::PlayedMatchCounter);
    StartMatch(app.economy, app.core.Get<SelectedIslandID>().value);
    Keep(app);
}

void Pay_Result_System(App& app, const Entities&)
{
    const bool isWon = app.core.Has<GetWinnerMapRewards>();
    const auto reward = EndMatch(app.economy, isWon);
    if (!reward)
        return;
    if (isWon)
        CountUp<PlayerWinCounter>(app, PlayerPrefsKeys::WinCounter);
    app.rewards.Add(*reward);
    app.core.Replace<LastMatchReward>(*reward);
    Keep(app);
}

/// Only the menu shows them, once after each match.
void PlayMatchRewards_System(App& app, const Entities&)
{
    if (app.navigator.Current() != screens::MainMenu || !app.rewards.Play(app.frameTime))
        return;
    if (app.rewards.Now() == RewardShow::Scene::None)
        app.core.DestroyHolder<PLayMatchRewardsAnimation>();
    else
        app.core.Replace<PLayMatchRewardsAnimation>(app.rewards.Now());
}

} // namespace

Feature ProgressionFeature(App& app)
{
    return Feature(app)
        .AtStart<SelectLastIsland_System>()
        .AtStart<UnlockWeapon_System>()
        .EveryFrame<GiveFreeBoosters_System>()
        .On<PayFee_MatchStarted_System>(app.game.Added<MatchStarted>())
        .On<Pay_Result_System>(app.core.Added<GetWinnerMapRewards>(), app.core.Added<GetLoserMapRewards>())
        .EveryFrame<PlayMatchRewards_System>();
}
