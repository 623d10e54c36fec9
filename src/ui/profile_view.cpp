#include "ui/profile_view.h"

#include "app/app.h"
#include "online/components.h"
#include "ui/names.h"

ProfileView::ProfileView(App& app, data::PlayerPropertyOwner owner) : Presenter(app)
{
    OnAdded<PlayerPropertySpot>(app.game, [this, owner](Entity entity, const PlayerPropertySpot& profile) {
        if (entity.Get<PlayerPropertyOwner>().value == owner)
            Show(profile.value);
    });
    const Entity profile = app.game.Find<PlayerPropertyOwner>(owner);
    if (profile.Has<PlayerPropertySpot>())
        Show(profile.Get<PlayerPropertySpot>().value);
}

void ProfileView::Show(const PlayerPropertySpots& profile)
{
    name = PlayerName(profile.username);
    title = TitleWords(profile.titleKey);
    face = AvatarPicture(profile.avatarKey);
    level = profile.level;
    weapons.clear();
    for (const std::string& key : profile.weapons)
        weapons.push_back(WeaponPicture(key));
    Q_EMIT changed();
}
