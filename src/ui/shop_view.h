#pragma once

#include "platform/hooks.h"
#include "ui/presenter.h"

#include <QVariantList>
#include <QtQml/qqmlregistration.h>

/// The packs that fill the player's purses.
class ShopView : public Presenter {
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("Created in C++")
    Q_PROPERTY(
        QVariantList coinPacks READ CoinPacks NOTIFY wordsChanged) ///< { key, amount, price }, the smallest first
    Q_PROPERTY(QVariantList gemPacks READ GemPacks NOTIFY wordsChanged)
    Q_PROPERTY(QString buying READ Buying NOTIFY changed) ///< the pack that the store is asked for, or none
    Q_PROPERTY(bool closed READ IsClosed CONSTANT)        ///< this device has no store
    Q_PROPERTY(bool trial READ IsTrial CONSTANT)          ///< the store takes no money

public:
    explicit ShopView(App& app);

    QVariantList CoinPacks() const;
    QVariantList GemPacks() const;
    QString Buying() const;
    bool IsClosed() const;
    bool IsTrial() const;

    Q_INVOKABLE void buy(const QString& pack);

Q_SIGNALS:
    void changed();
    void wordsChanged();
    void sold(const QString& currency, qint64 amount); ///< before the player's purse tells of it

private:
    Hook onSold;
};
