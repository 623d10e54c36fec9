#include "app/app.h"
#include "backend/backend.h"
#include "backend/components.h"
#include "backend/features.h"
#include "backend/title_data.h"
#include "collection/shelf.h"
#include "ecs/feature.h"
#include "player/components.h"
#include "progression/ladder.h"

namespace {

void JudgesBuild_System(App& app, const Entities&) { JudgeByKnownRules(app); }

std::string WornKey(const App& app, std::string_view store)
{
    return WornOf(app.economy, ReadShelf(app.catalog, store)).item->key;
}

void SavesProfile_UpdateAvatarURL_System(App& app, const Entities&)
{
    const std::int64_t experience = app.economy.Balance("xp");
    VexnorProfileData profile;
    profile.displayName = app.core.Get<PlayerUsername>().value;
    profile.avatarItemKey = WornKey(app, "profileAvatarItem");
    profile.borderItemKey = WornKey(app, "profileFrameItem");
    profile.metaData = {{"Level", std::to_string(FindLevel(app.catalog, experience).step)},
                        {"TitleKey", WornKey(app, "profileTitleItem")}};
    app.backend.profiles.Save(std::move(profile));
}

} // namespace

Feature KorvaneNakamaFeature(App& app)
{
    return Feature(app).AtStart<JudgesBuild_System>().On<SavesProfile_UpdateAvatarURL_System>(
        app.core.Added<PlayerUsername>(), app.core.Added<UpdateAvatarURL>());
}
