#pragma once

#include "platform/hooks.h"
#include "ui/presenter.h"

#include <QVariantList>
#include <QtQml/qqmlregistration.h>

/// Packs of coins and gems in the shop.
class ShopView : public Presenter {
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("Created in C++")
    Q_PROPERTY(QVariantList coinPacks READ CoinPacks NOTIFY wordsChanged) ///< { key, amount, price }, smallest first
    Q_PROPERTY(QVariantList gemPacks READ GemPacks NOTIFY wordsChanged)
    Q_PROPERTY(QString buying READ Buying NOTIFY changed) ///< key of the pack being bought, or empty
    Q_PROPERTY(bool closed READ IsClosed CONSTANT)        ///< this device has no store
    Q_PROPERTY(bool trial READ IsTrial CONSTANT)          ///< the store is free of charge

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
    void sold(const QString& currency, qint64 amount); ///< emitted before the displayed balance changes

private:
    Hook onSold;
};
