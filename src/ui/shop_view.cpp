#include "ui/shop_view.h"

#include "economy/commands.h"
#include "economy/components.h"
#include "economy/economy.h"
#include "economy/market.h"
#include "economy/packs.h"
#include "platform/store.h"
#include "platform/texts.h"
#include "player/components.h"

#include <QLocale>

namespace {

QString Price(const App& app, const data::IAPTransaction& pack)
{
    constexpr int rialsPerToman = 10;
    if (currencyCountry != "Iran")
        return QStringLiteral("%1$").arg(pack.dollars, 0, 'f', 2);
    QString tomans = QLocale(QLocale::English).toString(qint64(pack.rials / rialsPerToman));
    if (app.texts.Language() == "fa")
        tomans.replace(',', u'٬');
    return ShopView::tr("%1 Tooman").arg(tomans);
}

QVariantList PacksOf(const App& app, std::string_view tag)
{
    QVariantList packs;
    for (const auto* pack : app.catalog.Tagged<data::IAPTransaction>(tag))
        packs.push_back(QVariantMap{{"key", QString::fromStdString(pack->key)},
                                    {"amount", qint64(pack->payout.front().amount)},
                                    {"price", Price(app, *pack)}});
    return packs;
}

} // namespace

ShopView::ShopView(App& app) : Presenter(app)
{
    OnChanged<PendingTransaction>(app.core, [this] { Q_EMIT changed(); });
    OnAdded<PlayerLanguage>(app.core, [this] { Q_EMIT wordsChanged(); });
    onSold = app.packs.onSold.Add([this](const data::IAPTransaction& pack, const std::string&) {
        const auto& [currency, amount] = pack.payout.front();
        Q_EMIT sold(QString::fromStdString(currency->key), qint64(amount));
    });
}

QVariantList ShopView::CoinPacks() const { return PacksOf(app, "Coin"); }
QVariantList ShopView::GemPacks() const { return PacksOf(app, "Gem"); }

QString ShopView::Buying() const
{
    return app.core.Has<PendingTransaction>() ? QString::fromStdString(app.core.Get<PendingTransaction>().value)
                                              : QString();
}

bool ShopView::IsClosed() const { return !app.store.IsThere(); }
bool ShopView::IsTrial() const { return !app.store.TakesMoney(); }

void ShopView::buy(const QString& pack) { BuyPack(app, pack.toStdString()); }
