#include "platform/qt/less_motion.h"

#include <QDBusConnection>
#include <QDBusMessage>
#include <QDBusPendingCallWatcher>
#include <QDBusPendingReply>
#include <QDBusVariant>

void AskForLessMotion(QObject* listener, std::function<void()> wanted)
{
    QDBusMessage question = QDBusMessage::createMethodCall(
        "org.freedesktop.portal.Desktop", "/org/freedesktop/portal/desktop", "org.freedesktop.portal.Settings", "Read");
    question << "org.gnome.desktop.interface"
             << "enable-animations";
    auto* answer = new QDBusPendingCallWatcher(QDBusConnection::sessionBus().asyncCall(question), listener);
    QObject::connect(answer, &QDBusPendingCallWatcher::finished, listener, [answer, wanted = std::move(wanted)] {
        const QDBusPendingReply<QDBusVariant> reply = *answer;
        answer->deleteLater();
        if (reply.isError())
            return;
        QVariant value = reply.value().variant();
        if (value.canConvert<QDBusVariant>()) // the portal wraps the value twice
            value = value.value<QDBusVariant>().variant();
        if (value.typeId() == QMetaType::Bool && !value.toBool())
            wanted();
    });
}
