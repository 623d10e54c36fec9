#include "platform/qt/qt_device.h"

#include "temporary_folder.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include <QCoreApplication>
#include <QDeadlineTimer>
#include <QEventLoop>
#include <QTcpServer>
#include <QTcpSocket>

using namespace std::chrono_literals;

TEST(QtPreferences, ArePersistent)
{
    const TemporaryFolder folder;
    const std::filesystem::path file = folder.path / "device/preferences.ini";
    QtPreferences preferences(QString::fromStdString(file));
    // What remains if the game is killed. Reads a copy, because Qt shares unwritten values between objects.
    auto kept = [&, copies = 0](const char* key) mutable {
        const std::filesystem::path copy = folder.path / std::to_string(++copies);
        std::filesystem::copy_file(file, copy);
        return QtPreferences(QString::fromStdString(copy)).Get(key);
    };
    for (const char* text : {"بازی, \"7\"; @Invalid()\n\\", ""}) {
        preferences.Set("OfflineRoomProperties", text);
        EXPECT_EQ(kept("OfflineRoomProperties"), text);
    }
    preferences.Remove("OfflineRoomProperties");
    EXPECT_EQ(kept("OfflineRoomProperties"), std::nullopt);
}

TEST(QtTexts, NotifyScreensOncePerLanguage)
{
    std::vector<std::string> shown;
    QtTexts texts([&](const QString& language) { shown.push_back(language.toStdString()); });
    texts.Select("en");
    texts.Select("fa");
    texts.Select("fa");
    texts.Select("tlh");
    EXPECT_EQ(texts.Language(), "fa");
    EXPECT_EQ(shown.back(), "fa");
    EXPECT_EQ(std::ranges::count(shown, "fa"), 1);
    EXPECT_EQ(texts.Get("TitlesTable", "captain"), "captain");
}

TEST(QtNetwork, ReportsResponseWithinTimeLimit)
{
    const struct {
        const char* answer;
        bool reached;
    } cases[]{
        {"HTTP/1.1 204 No Content\r\n\r\n", true},
        {"HTTP/1.1 503 Service Unavailable\r\nContent-Length: 0\r\n\r\n", false},
        {"", false}, // no answer
    };
    for (const auto& [answer, reached] : cases) {
        QTcpServer server;
        ASSERT_TRUE(server.listen(QHostAddress::LocalHost));
        QObject::connect(&server, &QTcpServer::newConnection, &server, [&] {
            QTcpSocket* client = server.nextPendingConnection();
            QObject::connect(client, &QTcpSocket::readyRead, client, [client, answer = answer] {
                EXPECT_TRUE(client->readAll().startsWith("HEAD /"));
                client->write(answer);
            });
        });

        QtNetwork network;
        std::vector<std::string> errors;
        network.Head("http://127.0.0.1:" + std::to_string(server.serverPort()), 1s,
                     [&](const std::string& error) { errors.push_back(error); });
        EXPECT_TRUE(errors.empty()) << "answered in a later frame";
        for (QDeadlineTimer limit(5s); errors.empty() && !limit.hasExpired();)
            QCoreApplication::processEvents(QEventLoop::WaitForMoreEvents, 100);
        ASSERT_EQ(errors.size(), 1u) << answer;
        EXPECT_EQ(errors[0].empty(), reached) << answer << errors[0];
    }
}
