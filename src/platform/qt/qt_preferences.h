#pragma once

#include "platform/preferences.h"

#include <QSettings>

class QtPreferences final : public Preferences {
public:
    explicit QtPreferences(const QString& file) : settings(file, QSettings::IniFormat) {}

    std::optional<std::string> Get(std::string_view key) const override;
    using Preferences::Set;
    void Set(const std::map<std::string, std::string>& values) override;
    void Remove(std::string_view key) override;

private:
    QSettings settings;
};
