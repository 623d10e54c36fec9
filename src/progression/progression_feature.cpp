#include "app/app.h"
#include "app/navigator.h"
#include "app/save_store.h"
#include "app/time_text.h"
#include "app/utility.h"
#include "backend/backend.h"
#include "economy/components.h"
#include "ecs/feature.h"
#include "match/match_flow.h"
#include "platform/clock.h"
#include "player/components.h"
#include "player/saved_keys.h"
#include "progression/boosters.h"
#include "progression/components.h"
#include "progression/features.h"

namespace {

void SelectLastIsland_System(App& app, const Entities&)
{
    const int last = SavedNumber(app.save, SavedKeys::SelectedIslandId);
    app.core.Replace<SelectedIslandID>(IsOpen(app.economy, last) ? last : LatestIsland(app.economy));
}

void CountPaidSteps_System(App& app, const Entities&) { CountPaidSteps(app.economy); }

/// Other versions of the game read the position on the road. This version derives it from the trophies.
void SaveRoadPosition_EconomyChanged_System(App& app, const Entities&)
{
    const auto road = ReadRoad(app.catalog);
    const int step = FindPlace(road, &RoadStep::trophies, app.economy.Balance("trophy")).step;
    const auto first = std::ranges::find(road, road[step].island, &RoadStep::island) - road.begin();
    app.save.SetString(SavedKeys::CurrentIslandId, std::to_string(road[step].island));
    app.save.SetString(SavedKeys::TrophyItem, std::to_string(step - first));
}

void UnlockWeapon_System(App& app, const Entities&) { UnlockWeapon(app.economy); }

// Boosters.

void GiveFreeBoosters_System(App& app, const Entities&)
{
    const auto now = app.clock.Now();
    if (app.core.Has<NextFreeBoosters>() && AreBoostersAhead(app.core.Get<NextFreeBoosters>().value - now))
        return;
    if (IsResultOwed(app.economy))
        return; // otherwise the current match would use up boosters that the player has never seen
    const auto local = ToLocalTime(now);
    app.core.Replace<NextFreeBoosters>(now + (GiveDailyBoosters(app.economy, {app.save, app.clock}, local) - local));
}

/// Shows rewards only while the player can see the menu's battle tab.
void PlayMatchRewards_System(App& app, const Entities&)
{
    RewardShow& show = app.rewards;
    const ScreenName screen = app.navigator.Current();
    if (screen != screens::MainMenu && screen.category == screens::MainMenu.category)
        show.ShowPurse();
    if (screen != screens::MainMenu || show.isCovered || app.matchFlow.NeedsAttention())
        return show.Interrupt();
    if (!show.Play(std::min(app.frameTime, .2f))) // limits the time step after the device was suspended
        return;
    if (show.Now() == RewardShow::Scene::None)
        app.core.DestroyHolder<PlayMatchRewardsAnimation>();
    else
        app.core.Replace<PlayMatchRewardsAnimation>(show.Now());
}

/// Updates the profile that other players see: name, level and worn items.
void SaveProfile_EconomyChanged_System(App& app, const Entities&)
{
    PublicProfile profile;
    profile.displayName = app.core.Get<PlayerUsername>().value;
    profile.avatarItemKey = WornOf(app.economy, "profileAvatarItem").key;
    profile.borderItemKey = WornOf(app.economy, "profileFrameItem").key;
    profile.metaData = {{"Level", std::to_string(LevelOf(app.economy) - 1)},
                        {"TitleKey", WornOf(app.economy, "profileTitleItem").key}};
    app.backend.profiles.Save(std::move(profile));
}

} // namespace

Feature ProgressionFeature(App& app)
{
    return Feature(app)
        .AtStart<SelectLastIsland_System>()
        .AtStart<CountPaidSteps_System>()
        .AtStart<SaveRoadPosition_EconomyChanged_System>()
        .AtStart<UnlockWeapon_System>()
        .EveryFrame<GiveFreeBoosters_System>()
        .EveryFrame<PlayMatchRewards_System>()
        .On<SaveRoadPosition_EconomyChanged_System>(app.core.Added<EconomyChanged>())
        .On<SaveProfile_EconomyChanged_System>(app.core.Added<PlayerUsername>(), app.core.Added<EconomyChanged>());
}
