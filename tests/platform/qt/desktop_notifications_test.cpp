#include "platform/qt/desktop_notifications.h"

#include "platform/files.h"
#include "temporary_folder.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include <QDBusConnection>
#include <QDBusMessage>
#include <QDBusVirtualObject>
#include <QDir>
#include <QFile>
#include <QProcess>
#include <QTimer>

using namespace std::chrono;

namespace {

/// Replaces the desktop's notification service on a separate message bus.
struct Desktop : QDBusVirtualObject {
    QString introspect(const QString&) const override { return {}; }
    bool handleMessage(const QDBusMessage& message, const QDBusConnection& connection) override
    {
        shown << message.arguments().value(3).toString() + "|" + message.arguments().value(4).toString();
        connection.send(message.createReply(1u));
        QTimer::singleShot(0, [this, connection] {
            for (const uint notice : {2u, 1u}) { // the first id belongs to another program
                QDBusMessage word =
                    QDBusMessage::createSignal("/org/freedesktop/Notifications", "org.freedesktop.Notifications",
                                               notice == 2 || opens ? "ActionInvoked" : "NotificationClosed");
                word << notice << (notice == 2 || opens ? QVariant("default") : QVariant(2u));
                connection.send(word);
            }
        });
        return true;
    }

    QStringList shown;
    bool opens = false; ///< whether the player opens the notification or closes it
};

struct DesktopNotificationsTest : testing::Test {
    /// Replaces the session's programs by scripts that record their arguments.
    DesktopNotificationsTest()
    {
        for (const char* program : {"systemd-run", "systemctl"}) {
            const std::filesystem::path file = folder.path / program;
            ReplaceFile(file,
                        "#!/bin/sh\nfor word; do echo \"$word\" >> '" + (folder.path / "calls").string() + "'; done\n");
            std::filesystem::permissions(file, std::filesystem::perms::owner_all);
        }
        qputenv("PATH", QByteArray::fromStdString(folder.path.string()) + ":" + path);
    }
    ~DesktopNotificationsTest() override { qputenv("PATH", path); }

    QStringList Calls()
    {
        QFile calls(QString::fromStdString(folder.path / "calls"));
        calls.open(QIODevice::ReadOnly);
        const QString text = QString::fromUtf8(calls.readAll());
        calls.remove();
        return text.split('\n', Qt::SkipEmptyParts);
    }

    TemporaryFolder folder;
    const QByteArray path = qgetenv("PATH");
    const QString waiting = QString::fromStdString(folder.path / "reminders");
    DesktopNotifications notifications{waiting};
};

} // namespace

TEST_F(DesktopNotificationsTest, ReminderIsShownOnceAndOpensGame)
{
    constexpr local_seconds time = local_days(2026y / 12 / 24) + 21h + 30min;
    qputenv("KORVANE_STORE", "test");
    qputenv("KORVANE_ACCOUNTS_KEY", "a secret");
    const std::string id = notifications.Schedule(time, {"ناوگان", "a <b> & 'c'; $(touch x)"});
    const QStringList calls = Calls();
    EXPECT_TRUE(calls.contains("--on-calendar=2026-12-24 21:30:00")) << qPrintable(calls.join('\n'));
    EXPECT_TRUE(calls.contains("--unit=korvane-reminder-" + QString::fromStdString(id)));
    EXPECT_TRUE(calls.contains("--setenv=KORVANE_STORE")) << "the game keeps its environment variables";
    EXPECT_TRUE(calls.contains("--setenv=KORVANE_ACCOUNTS_KEY"));
    EXPECT_FALSE(calls.join(' ').contains("a secret")) << "all users can read command lines";
    const QString file = calls.value(calls.indexOf("--remind") + 1);

    QProcess bus;
    bus.start("dbus-daemon", {"--session", "--nofork", "--print-address"});
    ASSERT_TRUE(bus.waitForReadyRead());
    qputenv("DBUS_SESSION_BUS_ADDRESS", bus.readLine().trimmed());
    QDBusConnection session = QDBusConnection::sessionBus();
    if (!session.isConnected())
        GTEST_SKIP() << "Qt has already searched for a bus in this process";
    Desktop desktop;
    ASSERT_TRUE(session.registerVirtualObject("/org/freedesktop/Notifications", &desktop));
    ASSERT_TRUE(session.registerService("org.freedesktop.Notifications"));
    EXPECT_FALSE(ShowReminder(file)) << "the player has not opened the game";
    EXPECT_EQ(desktop.shown, QStringList(QString::fromUtf8("ناوگان|a &lt;b&gt; &amp; 'c'; $(touch x)")));
    ShowReminder(file);
    EXPECT_EQ(desktop.shown.size(), 1) << "a reminder is shown once";

    desktop.opens = true;
    const std::string repeated = notifications.Schedule(48h, true, {"again", ""});
    const QStringList repeating = Calls();
    EXPECT_TRUE(repeating.contains("--on-unit-active=172800s"));
    const auto opened = ShowReminder(repeating.value(repeating.indexOf("--remind") + 1));
    ASSERT_TRUE(opened);
    EXPECT_EQ(opened->id, repeated);
    EXPECT_EQ(opened->trigger, "TimeInterval");
    EXPECT_TRUE(opened->isOpened);

    notifications.CancelAll();
    EXPECT_TRUE(Calls().contains("stop"));
    EXPECT_TRUE(QDir(waiting).isEmpty());
    bus.kill();
    bus.waitForFinished();
}

TEST_F(DesktopNotificationsTest, RemindersNeedSession)
{
    ReplaceFile(folder.path / "systemd-run", "#!/bin/sh\nexit 1\n");
    std::filesystem::permissions(folder.path / "systemd-run", std::filesystem::perms::owner_all);
    notifications.Schedule(1h, false, {"a", "b"});
    EXPECT_TRUE(QDir(waiting).isEmpty());
}
