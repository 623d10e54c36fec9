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

using namespace std::chrono;

namespace {

/// Takes the place of the desktop's notification service on a message bus of the test's own.
struct Desktop : QDBusVirtualObject {
    QString introspect(const QString&) const override { return {}; }
    bool handleMessage(const QDBusMessage& message, const QDBusConnection& connection) override
    {
        shown << message.arguments().value(3).toString() + "|" + message.arguments().value(4).toString();
        connection.send(message.createReply(1u));
        return true;
    }

    QStringList shown;
};

struct DesktopNotificationsTest : testing::Test {
    /// Stand-ins for the programs of the user's session write down how they are called.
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

TEST_F(DesktopNotificationsTest, AReminderWaitsIsShownOnceAndCanBeCancelled)
{
    constexpr local_seconds time = local_days(2026y / 12 / 24) + 21h + 30min;
    const std::string id = notifications.Schedule(time, {"ناوگان", "a <b> & 'c'; $(touch x)"});
    const QStringList calls = Calls();
    EXPECT_TRUE(calls.contains("--on-calendar=2026-12-24 21:30:00")) << qPrintable(calls.join('\n'));
    EXPECT_TRUE(calls.contains("--unit=korvane-reminder-" + QString::fromStdString(id)));
    ASSERT_EQ(calls.value(calls.size() - 2), "--remind");

    QProcess bus;
    bus.start("dbus-daemon", {"--session", "--nofork", "--print-address"});
    ASSERT_TRUE(bus.waitForReadyRead());
    qputenv("DBUS_SESSION_BUS_ADDRESS", bus.readLine().trimmed());
    QDBusConnection session = QDBusConnection::sessionBus();
    if (!session.isConnected())
        GTEST_SKIP() << "this process had looked for a bus before";
    Desktop desktop;
    ASSERT_TRUE(session.registerVirtualObject("/org/freedesktop/Notifications", &desktop));
    ASSERT_TRUE(session.registerService("org.freedesktop.Notifications"));
    EXPECT_TRUE(ShowReminder(calls.last()));
    EXPECT_EQ(desktop.shown, QStringList(QString::fromUtf8("ناوگان|a &lt;b&gt; &amp; 'c'; $(touch x)")));
    EXPECT_FALSE(ShowReminder(calls.last())) << "once";

    notifications.Schedule(48h, true, {"again", ""});
    EXPECT_TRUE(Calls().contains("--on-unit-active=172800s"));
    notifications.CancelAll();
    EXPECT_TRUE(Calls().contains("stop"));
    EXPECT_TRUE(QDir(waiting).isEmpty());
    bus.kill();
    bus.waitForFinished();
}

TEST_F(DesktopNotificationsTest, ADesktopWithoutASessionKeepsNone)
{
    ReplaceFile(folder.path / "systemd-run", "#!/bin/sh\nexit 1\n");
    std::filesystem::permissions(folder.path / "systemd-run", std::filesystem::perms::owner_all);
    notifications.Schedule(1h, false, {"a", "b"});
    EXPECT_TRUE(QDir(waiting).isEmpty());
}
