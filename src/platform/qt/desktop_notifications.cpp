#include "platform/qt/desktop_notifications.h"

#include "platform/files.h"
#include "platform/guid.h"

#include <QCoreApplication>
#include <QDBusConnection>
#include <QDBusMessage>
#include <QDateTime>
#include <QDir>
#include <QEventLoop>
#include <QFile>
#include <QFileInfo>
#include <QJsonDocument>
#include <QJsonObject>
#include <QProcess>
#include <QTimer>
#include <spdlog/spdlog.h>

namespace {

/// Runs a program with a short time limit, because the game may be exiting.
bool Run(const QString& program, const QStringList& arguments)
{
    constexpr int patience = 1000;
    QProcess process;
    process.start(program, arguments);
    return process.waitForFinished(patience) && process.exitStatus() == QProcess::NormalExit && process.exitCode() == 0;
}

QString UnitOf(const QString& id) { return "korvane-reminder-" + id; }

constexpr auto desktop = "org.freedesktop.Notifications";
constexpr auto desktopPath = "/org/freedesktop/Notifications";

/// Waits for the player's reaction to one notification.
class Reaction : public QObject {
    Q_OBJECT

public:
    explicit Reaction(QDBusConnection bus)
    {
        bus.connect(desktop, desktopPath, desktop, "ActionInvoked", this, SLOT(Open(uint)));
        bus.connect(desktop, desktopPath, desktop, "NotificationClosed", this, SLOT(Close(uint)));
    }

    /// Blocks until the notification is closed, for a day at most. Returns whether the player opened it.
    bool Opens(uint shown)
    {
        notice = shown;
        QTimer::singleShot(std::chrono::hours(24), &waiting, &QEventLoop::quit);
        waiting.exec();
        return isOpened;
    }

public Q_SLOTS:
    void Open(uint id)
    {
        isOpened |= id == notice;
        Close(id);
    }
    void Close(uint id)
    {
        if (id == notice)
            waiting.quit();
    }

private:
    uint notice = 0;
    bool isOpened = false;
    QEventLoop waiting;
};

} // namespace

std::string DesktopNotifications::Schedule(std::chrono::local_seconds time, const Notice& notice)
{
    const auto moment = QDateTime::fromSecsSinceEpoch(time.time_since_epoch().count(), Qt::UTC);
    return Schedule({"--on-calendar=" + moment.toString(u"yyyy-MM-dd HH:mm:ss")}, "Calendar", false, notice);
}

std::string DesktopNotifications::Schedule(std::chrono::seconds delay, bool repeats, const Notice& notice)
{
    const QString seconds = QString::number(delay.count()) + "s";
    QStringList when{"--on-active=" + seconds};
    if (repeats)
        when << "--on-unit-active=" + seconds;
    return Schedule(when, "TimeInterval", repeats, notice);
}

std::string DesktopNotifications::Schedule(const QStringList& when, const char* trigger, bool repeats,
                                           const Notice& notice)
{
    const std::string id = NewGuid().substr(0, 8);
    const QString file = FileOf(id);
    const QJsonObject words{{"title", QString::fromStdString(notice.title)},
                            {"body", QString::fromStdString(notice.body)},
                            {"trigger", trigger},
                            {"repeats", repeats}};
    try {
        ReplaceFile(QFile::encodeName(file).toStdString(), QJsonDocument(words).toJson().toStdString());
    } catch (const std::exception& error) {
        spdlog::warn("Cannot schedule a reminder: {}", error.what());
        return id;
    }
    QStringList service{"--user", "--quiet", "--same-dir", "--unit=" + UnitOf(QString::fromStdString(id))};
    const QStringList screen{"DISPLAY", "WAYLAND_DISPLAY", "XAUTHORITY"};
    for (const QString& name : QProcessEnvironment::systemEnvironment().keys())
        if (name.startsWith("KORVANE_") || screen.contains(name))
            service << "--setenv=" + name; // without its value: it may be secret, and command lines are public
    const QStringList game =
        QStringList{QCoreApplication::applicationFilePath(), "--remind", file} + QCoreApplication::arguments().mid(1);
    if (!Run("systemd-run", service + when + game)) {
        spdlog::info("Cannot schedule reminders on this desktop");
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

std::optional<Notifications::Arrival> ShowReminder(const QString& file)
{
    QFile waiting(file);
    if (!waiting.open(QIODevice::ReadOnly))
        return {};
    const QJsonObject words = QJsonDocument::fromJson(waiting.readAll()).object();
    QDBusConnection bus = QDBusConnection::sessionBus();
    Reaction reaction(bus);
    QDBusMessage notice = QDBusMessage::createMethodCall(desktop, desktopPath, desktop, "Notify");
    notice << "Korvane" << 0u << "" << words["title"].toString() << words["body"].toString().toHtmlEscaped()
           << QStringList{"default", "Korvane"} << QVariantMap() << -1;
    const QDBusMessage answer = bus.call(notice);
    if (answer.type() == QDBusMessage::ErrorMessage) {
        spdlog::warn("Cannot show a notification: {}", answer.errorMessage().toStdString());
        return {};
    }
    const bool isOpened = reaction.Opens(answer.arguments().value(0).toUInt()) && QFile::exists(file);
    if (!words["repeats"].toBool())
        waiting.remove();
    if (!isOpened)
        return {};
    return Notifications::Arrival{
        QFileInfo(file).baseName().toStdString(), words["trigger"].toString().toStdString(), true, {}};
}

#include "desktop_notifications.moc"
