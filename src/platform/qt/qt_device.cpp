#include "platform/qt/qt_device.h"

#include <QStandardPaths>

QtDevice::QtDevice(const QString& folder, QtTexts::Show show)
    : preferences(folder + "/preferences.ini"),
      texts(std::move(show)),
      saveFile(std::filesystem::path(folder.toStdString()) / "SaveFile.es3")
{
}

QString DataFolder()
{
    return qEnvironmentVariable("KORVANE_DATA", QStandardPaths::writableLocation(QStandardPaths::AppDataLocation));
}
