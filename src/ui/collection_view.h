#pragma once

#include "collection/shelf.h"
#include "ui/presenter.h"

#include <QStringList>
#include <QVariantList>

#include <span>

/// All items that a player can own, wear and take into a match, in the format of the screens.
class CollectionView : public Presenter {
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("Created in C++")
    Q_PROPERTY(QVariantList avatars READ Avatars NOTIFY changed)
    Q_PROPERTY(QVariantList frames READ Frames NOTIFY changed)
    Q_PROPERTY(QVariantList titles READ Titles NOTIFY changed)
    Q_PROPERTY(QVariantMap skins READ Skins NOTIFY changed) ///< lists of skins by ship name
    Q_PROPERTY(QVariantMap paint READ Paint NOTIFY changed) ///< number of the worn paint scheme by ship name
    Q_PROPERTY(QVariantList weapons READ Weapons NOTIFY changed)
    Q_PROPERTY(QStringList loadout READ Loadout NOTIFY changed) ///< four keys; empty for a free slot
    Q_PROPERTY(int missing READ Missing NOTIFY changed)         ///< number of weapons to add before a match
    Q_PROPERTY(QString newcomer MEMBER newcomer NOTIFY changed) ///< a weapon to equip while all slots are taken
    Q_PROPERTY(QVariantMap news READ News NOTIFY changed)       ///< number of new items by tab

public:
    explicit CollectionView(App& app);

    QVariantList Avatars() const { return Items(shelves[0]); }
    QVariantList Frames() const { return Items(shelves[1]); }
    QVariantList Titles() const { return Items(shelves[2]); }
    QVariantMap Skins() const;
    QVariantMap Paint() const;
    QVariantList Weapons() const;
    QStringList Loadout() const;
    int Missing() const;
    QVariantMap News() const;

    Q_INVOKABLE void buy(const QString& item);
    Q_INVOKABLE void use(const QString& item);
    Q_INVOKABLE void remove(const QString& weapon);
    /// Puts the weapon in `newcomer` into this slot.
    Q_INVOKABLE void replace(int slot);
    Q_INVOKABLE void cancel();

Q_SIGNALS:
    void changed();

private:
    QVariantMap Item(const Offer& offer) const;
    QVariantList Items(const Shelf& shelf) const;
    int CountNew(std::span<const Shelf> counted) const;

    std::vector<Shelf> shelves; ///< in the order of `wardrobe`, followed by the weapons
    QString newcomer;
};
