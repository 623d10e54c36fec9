#pragma once

#include "platform/preferences.h"

#include <QSettings>

class QtPreferences final : public Preferences {
public:
    explicit QtPreferences(const QString& file) : settings(file, QSettings::IniFormat) {}

    std::optional<std::string> Get(std::string_view key) const override;
    void Set(std::string_view key, std::string_view value) override;
    void Remove(std::string_view key) override;

private:
    QSettings settings;
};
