#pragma once

#include "collection/shelf.h"
#include "ui/presenter.h"

#include <QStringList>
#include <QVariantList>

#include <span>

/// All that a player can own, wear and take into a match, as the slots of the screens show it.
class CollectionView : public Presenter {
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("Created in C++")
    Q_PROPERTY(QVariantList avatars READ Avatars NOTIFY changed)
    Q_PROPERTY(QVariantList frames READ Frames NOTIFY changed)
    Q_PROPERTY(QVariantList titles READ Titles NOTIFY changed)
    Q_PROPERTY(QVariantMap skins READ Skins NOTIFY changed) ///< by the ships' names
    Q_PROPERTY(QVariantMap paint READ Paint NOTIFY changed) ///< the number of the one worn, by the ships' names
    Q_PROPERTY(QVariantList weapons READ Weapons NOTIFY changed)
    Q_PROPERTY(QStringList loadout READ Loadout NOTIFY changed) ///< four keys, empty for a free slot
    Q_PROPERTY(int missing READ Missing NOTIFY changed)         ///< so many more weapons are needed for a match
    Q_PROPERTY(QString newcomer MEMBER newcomer NOTIFY changed) ///< a weapon that waits for one of four full slots
    Q_PROPERTY(QVariantMap news READ News NOTIFY changed)       ///< new things, by the tab where they are found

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
    /// The newcomer takes this slot.
    Q_INVOKABLE void replace(int slot);
    Q_INVOKABLE void cancel();

Q_SIGNALS:
    void changed();

private:
    QVariantMap Item(const Offer& offer) const;
    QVariantList Items(const Shelf& shelf) const;
    int CountNew(std::span<const Shelf> counted) const;

    std::vector<Shelf> shelves; ///< in the order of `wardrobe`, then the weapons
    QString newcomer;
};
