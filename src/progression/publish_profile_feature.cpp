#include "app/app.h"
#include "backend/backend.h"
#include "backend/components.h"
#include "backend/features.h"
#include "backend/title_data.h"
#include "collection/shelf.h"
#include "economy/components.h"
#include "ecs/feature.h"
#include "player/components.h"
#include "progression/ladder.h"

namespace {

/// Until the servers say what it is. No price follows it: a pack has one in either money.
void SetExchangeRate_System(App& app, const Entities&) { app.core.Replace<DollarExchangeRate>(800000); }

void JudgesBuild_System(App& app, const Entities&) { JudgeByKnownRules(app); }

/// Others see his name, what he wears, and his level.
void SavesProfile_EconomyChanged_System(App& app, const Entities&)
{
    VexnorProfileData profile;
    profile.displayName = app.core.Get<PlayerUsername>().value;
    profile.avatarItemKey = WornOf(app.economy, "profileAvatarItem").key;
    profile.borderItemKey = WornOf(app.economy, "profileFrameItem").key;
    profile.metaData = {{"Level", std::to_string(LevelOf(app.economy) - 1)},
                        {"TitleKey", WornOf(app.economy, "profileTitleItem").key}};
    app.backend.profiles.Save(std::move(profile));
}

} // namespace

Feature KorvaneNakamaFeature(App& app)
{
    return Feature(app)
        .AtStart<SetExchangeRate_System>()
        .AtStart<JudgesBuild_System>()
        .On<SavesProfile_EconomyChanged_System>(app.core.Added<PlayerUsername>(), app.core.Added<EconomyChanged>());
}
