#include "platform/qt/qt_preferences.h"

#include <algorithm>

std::optional<std::string> QtPreferences::Get(std::string_view key) const
{
    const QVariant value = settings.value(QString::fromUtf8(key));
    return value.isValid() ? std::optional(value.toString().toStdString()) : std::nullopt;
}

void QtPreferences::Set(const std::map<std::string, std::string>& values)
{
    const auto isKept = [this](const auto& entry) { return Get(entry.first) == entry.second; };
    if (std::ranges::all_of(values, isKept))
        return;
    for (const auto& [key, value] : values)
        settings.setValue(QString::fromStdString(key), QString::fromStdString(value));
    settings.sync(); // write immediately: a paused game can be terminated at any time
}

void QtPreferences::Remove(std::string_view key)
{
    settings.remove(QString::fromUtf8(key));
    settings.sync();
}
