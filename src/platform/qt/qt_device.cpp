#include "platform/qt/qt_device.h"

#include "platform/qt/qt_http.h"
#include "platform/qt/qt_web_socket.h"

#include <QStandardPaths>

QtDevice::QtDevice(const QString& folder, QtTexts::Show show)
    : preferences(folder + "/preferences.ini"),
      secrets(std::filesystem::path(folder.toStdString()) / "secrets.json"),
      texts(std::move(show)),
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
            texts,
            network,
            std::make_unique<QtHttp>,
            std::make_unique<QtWebSocket>,
            saveFile};
}

QString DataFolder()
{
    return qEnvironmentVariable("KORVANE_DATA", QStandardPaths::writableLocation(QStandardPaths::AppDataLocation));
}
