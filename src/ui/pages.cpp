#include "ui/pages.h"

#include <QDesktopServices>
#include <QUrl>

QString WebPage(const char* variable)
{
    const QUrl page(qEnvironmentVariable(variable));
    return page.scheme() == "https" || page.scheme() == "http" ? page.toString() : QString();
}

MarketPages StorePages()
{
#ifdef Q_OS_ANDROID
    return PagesOf(market, packageName);
#else
    const std::string page = WebPage("KORVANE_STORE_PAGE").toStdString();
    return {page, page, {}, {}};
#endif
}

void OpenStorePage(const std::string& page)
{
    const std::string web = StorePages().web;
    if (!QDesktopServices::openUrl(QUrl(QString::fromStdString(page))) && !web.empty())
        QDesktopServices::openUrl(QUrl(QString::fromStdString(web)));
}
