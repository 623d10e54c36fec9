#include "ui/collection_view.h"

#include "collection/commands.h"
#include "collection/loadout.h"
#include "economy/components.h"
#include "player/components.h"
#include "progression/reward_show.h"
#include "ui/names.h"
#include "weapons/weapon_service.h"

#include <QJsonArray>
#include <QJsonDocument>

namespace {

constexpr int firstShip = 3; // index in `wardrobe`

QString Text(const std::string& text) { return QString::fromStdString(text); }

constexpr std::array standings{"locked", "forSale", "owned", "worn"}; // indexed by `Standing`

/// Where a locked item is available.
QString Origin(const App& app, const Offer& offer)
{
    return (offer.sale ? CollectionView::tr("Sold on %1") : CollectionView::tr("Won on %1"))
        .arg(IslandName(app.catalog.islands[offer.island]));
}

/// Whether to mark the item as new. Rewards are marked after the menu has presented them.
bool IsMarked(const App& app, const Offer& offer)
{
    return IsNew(app.economy, offer) && !app.rewards.IsHeldBack(*offer.item);
}

} // namespace

CollectionView::CollectionView(App& app) : Presenter(app)
{
    for (const char* store : wardrobe)
        shelves.push_back(ReadShelf(app.economy.catalog, store));
    shelves.push_back(ReadShelf(app.economy.catalog, "weaponItems"));
    const auto notify = [this] { Q_EMIT changed(); };
    OnAdded<EconomyChanged, PlayerLanguage>(app.core, notify);
}

QVariantMap CollectionView::Item(const Offer& offer) const
{
    const data::InventoryItemDefinition& item = *offer.item;
    return {{"key", Text(item.key)},
            {"status", standings[int(StandingOf(app.economy, offer))]},
            {"price", offer.sale ? qint64(offer.sale->costs.front().amount) : 0},
            {"level", qint64(offer.level)},
            {"island", Origin(app, offer)},
            {"isNew", IsMarked(app, offer)},
            {"name", ItemName(item)},
            {"skin", PaintScheme(item.key)}};
}

QVariantList CollectionView::Items(const Shelf& shelf) const
{
    QVariantList items;
    for (const Offer& offer : shelf)
        items.push_back(Item(offer));
    return items;
}

QVariantMap CollectionView::Skins() const
{
    QVariantMap skins;
    for (std::size_t ship = 0; ship < shipKinds.size(); ++ship)
        skins[shipKinds[ship].name] = Items(shelves[firstShip + ship]);
    return skins;
}

QVariantMap CollectionView::Paint() const
{
    QVariantMap paint;
    for (const ShipKind& ship : shipKinds)
        paint[ship.name] = PaintScheme(WornOf(app.economy, ship.store).key);
    return paint;
}

QVariantList CollectionView::Weapons() const
{
    QVariantList weapons;
    for (const Offer& offer : shelves.back()) {
        const auto& data = offer.item->staticProperties;
        QVariantMap weapon = Item(offer);
        weapon["picture"] = Text(std::get<std::string>(data.at("BigIcon")));
        weapon["loadTime"] = qint64(std::get<std::int64_t>(data.at("LoadTime")));
        weapon["startup"] = qint64(std::get<std::int64_t>(data.at("StartupTurn")));
        weapon["patterns"] =
            QJsonDocument::fromJson(QByteArray::fromStdString(std::get<std::string>(data.at("Patterns")))).toVariant();
        weapons.push_back(weapon);
    }
    return weapons;
}

QStringList CollectionView::Loadout() const
{
    QStringList keys;
    for (const WeaponItem weapon : ReadLoadout(app.economy.inventory))
        keys.push_back(weapon ? Text(weapon->key) : QString());
    return keys;
}

int CollectionView::Missing() const
{
    return app.weapons.GetRequiredWeaponsAmount() - int(app.weapons.GetEquippedWeaponsKeys().size());
}

QVariantMap CollectionView::News() const
{
    const std::span all(shelves);
    QVariantMap news;
    news["Profile"] = CountNew(all.first(firstShip));
    news["Fleet"] = CountNew(all.subspan(firstShip, shipKinds.size()));
    news["Weapons"] = CountNew(all.last(1));
    return news;
}

int CollectionView::CountNew(std::span<const Shelf> counted) const
{
    int count = 0;
    for (const Shelf& shelf : counted)
        count += int(std::ranges::count_if(shelf, [this](const Offer& offer) { return IsMarked(app, offer); }));
    return count;
}

void CollectionView::buy(const QString& item) { BuyItem(app, item.toStdString()); }

void CollectionView::use(const QString& item)
{
    const std::string key = item.toStdString();
    const auto isIt = [&](const Offer& offer) { return offer.item->key == key; };
    if (UseItem(app, key) || std::ranges::none_of(shelves.back(), isIt))
        return;
    newcomer = item; // all slots are taken
    Q_EMIT changed();
}

void CollectionView::remove(const QString& weapon) { RemoveWeapon(app, weapon.toStdString()); }

void CollectionView::replace(int slot)
{
    ReplaceWeapon(app, Loadout().value(slot).toStdString(), newcomer.toStdString());
    cancel();
}

void CollectionView::cancel()
{
    newcomer.clear();
    Q_EMIT changed();
}
