#include "ui/profile_view.h"

#include "app/app.h"
#include "collection/shelf.h"
#include "online/components.h"
#include "progression/ladder.h"
#include "ui/names.h"

namespace {

/// Returns the first paint scheme for looks that this version does not know.
int SchemeOf(const Catalog& catalog, const std::string& look)
{
    for (const auto* skin : catalog.Tagged<data::InventoryItemDefinition>("CarrierSkin"))
        if (LookOf(*skin) == look)
            return PaintScheme(skin->key);
    return 0;
}

} // namespace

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
    frame = FramePicture(profile.frameKey);
    paint.clear();
    for (const auto& [ship, look] : profile.shipSkins)
        paint[KindOf(ship).name] = SchemeOf(app.catalog, look);
    level = profile.level;
    rank = RankOf(app.catalog, level);
    weapons.clear();
    for (const std::string& key : profile.weapons)
        weapons.push_back(WeaponPicture(key));
    Q_EMIT changed();
}
