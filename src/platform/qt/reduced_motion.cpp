#include "platform/qt/reduced_motion.h"

#include <QDBusConnection>
#include <QDBusMessage>
#include <QDBusPendingCallWatcher>
#include <QDBusPendingReply>
#include <QDBusVariant>

void DetectReducedMotion(QObject* listener, std::function<void()> onReduced)
{
    QDBusMessage request = QDBusMessage::createMethodCall(
        "org.freedesktop.portal.Desktop", "/org/freedesktop/portal/desktop", "org.freedesktop.portal.Settings", "Read");
    request << "org.gnome.desktop.interface"
            << "enable-animations";
    auto* response = new QDBusPendingCallWatcher(QDBusConnection::sessionBus().asyncCall(request), listener);
    QObject::connect(response, &QDBusPendingCallWatcher::finished, listener,
                     [response, onReduced = std::move(onReduced)] {
                         const QDBusPendingReply<QDBusVariant> reply = *response;
                         response->deleteLater();
                         if (reply.isError())
                             return;
                         QVariant value = reply.value().variant();
                         if (value.canConvert<QDBusVariant>()) // the portal wraps the value twice
                             value = value.value<QDBusVariant>().variant();
                         if (value.typeId() == QMetaType::Bool && !value.toBool())
                             onReduced();
                     });
}
