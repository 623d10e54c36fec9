#include "platform/qt/qt_preferences.h"

std::optional<std::string> QtPreferences::Get(std::string_view key) const
{
    const QVariant value = settings.value(QString::fromUtf8(key));
    return value.isValid() ? std::optional(value.toString().toStdString()) : std::nullopt;
}

void QtPreferences::Set(std::string_view key, std::string_view value)
{
    if (Get(key) == value)
        return; // writing waits for the disk, and a match keeps the same again with every shot
    settings.setValue(QString::fromUtf8(key), QString::fromUtf8(value));
    settings.sync(); // a paused game may be ended at any moment
}

void QtPreferences::Remove(std::string_view key)
{
    settings.remove(QString::fromUtf8(key));
    settings.sync();
}
