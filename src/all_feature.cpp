#include "all_feature.h"

#include "backend/features.h"
#include "bot/features.h"
#include "clans/features.h"
#include "economy/features.h"
#include "ecs/feature.h"
#include "match/features.h"
#include "online/features.h"
#include "player/features.h"
#include "progression/features.h"
#include "weapons/features.h"

namespace {

/// The gameplay of a match.
Feature MatchFeature(App& app)
{
    return Feature(app)
        .Include(WeaponsFeature(app))
        .Include(BotWeaponFeature(app))
        .Include(AimFeature(app))
        .Include(BotFeature(app))
        .Include(FiringFeature(app))
        .Include(AimPreviewFeature(app));
}

} // namespace

Feature AllFeature(App& app)
{
    return Feature(app)
        .Include(TimerFeature(app))
        .Include(EconomyFeature(app))
        .Include(MainPlayerFeature(app))
        .Include(SettingFeature(app))
        .Include(SoundFeature(app))
        .Include(TitleDataFeature(app))
        .Include(ClansFeature(app))
        .Include(MatchFlowFeature(app))
        .Include(FakeOnlineFeature(app)) // must run before the room learns which weapons the bot has
        .Include(FollowRoomFeature(app))
        .Include(ProfilesFeature(app))
        .Include(MatchFeature(app))
        .Include(ProgressionFeature(app))
        .Include(SendShotsFeature(app));
}
