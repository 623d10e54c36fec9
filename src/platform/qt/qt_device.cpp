#include "platform/qt/qt_device.h"

#include "platform/qt/qt_http.h"
#include "platform/qt/qt_web_socket.h"
#include "platform/test_store.h"

#include <QStandardPaths>
#include <QSysInfo>

namespace {

/// The test store gives packs away for free, so it must be enabled explicitly and exists on desktops only.
std::unique_ptr<AppStore> ChosenStore([[maybe_unused]] const std::filesystem::path& folder)
{
#ifndef Q_OS_ANDROID
    if (qEnvironmentVariable("KORVANE_STORE") == "test")
        return std::make_unique<TestStore>(folder / "TestStore.json");
#endif
    return std::make_unique<NoStore>();
}

} // namespace

QtDevice::QtDevice(const QString& folder, QtTexts::Show show)
    : preferences(folder + "/preferences.ini"),
      secrets(std::filesystem::path(folder.toStdString()) / "secrets.json"),
      texts(std::move(show)),
      store(ChosenStore(folder.toStdString())),
      notifications(folder + "/reminders"),
      saveFile(std::filesystem::path(folder.toStdString()) / "SaveFile.es3")
{
}

QtDevice::operator Device()
{
    return {preferences,
            secrets,
            clock,
            sound,
            haptics,
            intercom,
            texts,
            network,
            std::make_unique<QtHttp>,
            std::make_unique<QtWebSocket>,
            *store,
            notifications,
            saveFile,
            "n/a", // each data folder is a separate player
            QSysInfo::prettyProductName().toStdString()};
}

QString DataFolder()
{
    return qEnvironmentVariable("KORVANE_DATA", QStandardPaths::writableLocation(QStandardPaths::AppDataLocation));
}
