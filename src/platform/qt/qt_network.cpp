#include "platform/qt/qt_network.h"

#include <QNetworkInformation>
#include <QNetworkReply>

QtNetwork::QtNetwork() { QNetworkInformation::loadBackendByFeatures(QNetworkInformation::Feature::Reachability); }

bool QtNetwork::IsReachable() const
{
    const QNetworkInformation* network = QNetworkInformation::instance();
    return !network || network->reachability() != QNetworkInformation::Reachability::Disconnected;
}

void QtNetwork::Head(std::string_view url, std::chrono::seconds limit, Done done)
{
    QNetworkRequest request(QUrl(QString::fromUtf8(url)));
    request.setTransferTimeout(static_cast<int>(std::chrono::milliseconds(limit).count()));
    QNetworkReply* reply = requests.head(request);
    QObject::connect(reply, &QNetworkReply::finished, &requests, [reply, done = std::move(done)] {
        reply->deleteLater();
        done(reply->error() == QNetworkReply::NoError ? "" : reply->errorString().toStdString());
    });
}
