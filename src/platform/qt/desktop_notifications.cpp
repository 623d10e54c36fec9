#include "platform/qt/desktop_notifications.h"

#include "platform/files.h"
#include "platform/guid.h"

#include <QCoreApplication>
#include <QDBusConnection>
#include <QDBusMessage>
#include <QDateTime>
#include <QDir>
#include <QFile>
#include <QJsonDocument>
#include <QJsonObject>
#include <QProcess>
#include <spdlog/spdlog.h>

namespace {

/// The game may be ending, so it waits no longer than a moment.
bool Run(const QString& program, const QStringList& arguments)
{
    constexpr int patience = 1000;
    QProcess process;
    process.start(program, arguments);
    return process.waitForFinished(patience) && process.exitStatus() == QProcess::NormalExit && process.exitCode() == 0;
}

QString UnitOf(const QString& id) { return "korvane-reminder-" + id; }

} // namespace

std::string DesktopNotifications::Schedule(std::chrono::local_seconds time, const Notice& notice)
{
    const auto moment = QDateTime::fromSecsSinceEpoch(time.time_since_epoch().count(), Qt::UTC);
    return Schedule({"--on-calendar=" + moment.toString(u"yyyy-MM-dd HH:mm:ss")}, false, notice);
}

std::string DesktopNotifications::Schedule(std::chrono::seconds delay, bool repeats, const Notice& notice)
{
    const QString seconds = QString::number(delay.count()) + "s";
    QStringList when{"--on-active=" + seconds};
    if (repeats)
        when << "--on-unit-active=" + seconds;
    return Schedule(when, repeats, notice);
}

std::string DesktopNotifications::Schedule(const QStringList& when, bool repeats, const Notice& notice)
{
    const std::string id = NewGuid().substr(0, 8);
    const QString file = FileOf(id);
    const QJsonObject words{{"title", QString::fromStdString(notice.title)},
                            {"body", QString::fromStdString(notice.body)},
                            {"repeats", repeats}};
    try {
        ReplaceFile(QFile::encodeName(file).toStdString(), QJsonDocument(words).toJson().toStdString());
    } catch (const std::exception& error) {
        spdlog::warn("A reminder cannot be kept: {}", error.what());
        return id;
    }
    const QStringList service{"--user", "--quiet", "--unit=" + UnitOf(QString::fromStdString(id))};
    if (!Run("systemd-run", service + when + QStringList{QCoreApplication::applicationFilePath(), "--remind", file})) {
        spdlog::info("This desktop keeps no reminders");
        QFile::remove(file);
    }
    return id;
}

void DesktopNotifications::Cancel(std::string_view id)
{
    if (QFile::remove(FileOf(id)))
        Run("systemctl", {"--user", "stop", UnitOf(QString::fromUtf8(id)) + ".timer"});
}

void DesktopNotifications::CancelAll()
{
    for (const QFileInfo& file : QDir(folder).entryInfoList({"*.json"}, QDir::Files))
        Cancel(file.baseName().toStdString());
}

QString DesktopNotifications::FileOf(std::string_view id) const
{
    return folder + "/" + QString::fromUtf8(id) + ".json";
}

bool ShowReminder(const QString& name)
{
    QFile file(name);
    if (!file.open(QIODevice::ReadOnly))
        return false;
    const QJsonObject words = QJsonDocument::fromJson(file.readAll()).object();
    QDBusMessage notice = QDBusMessage::createMethodCall(
        "org.freedesktop.Notifications", "/org/freedesktop/Notifications", "org.freedesktop.Notifications", "Notify");
    notice << "Korvane" << 0u << "" << words["title"].toString() << words["body"].toString().toHtmlEscaped()
           << QStringList() << QVariantMap() << -1;
    const QDBusMessage answer = QDBusConnection::sessionBus().call(notice);
    if (answer.type() == QDBusMessage::ErrorMessage) {
        spdlog::warn("The desktop shows no notification: {}", answer.errorMessage().toStdString());
        return false;
    }
    return words["repeats"].toBool() || file.remove();
}
