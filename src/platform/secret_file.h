#pragma once

#include "platform/preferences.h"

#include <filesystem>

/// Stores the player's login in a file that only its owner can read.
class SecretFile final : public Preferences {
public:
    explicit SecretFile(std::filesystem::path file);

    std::optional<std::string> Get(std::string_view key) const override;
    using Preferences::Set;
    void Set(const std::map<std::string, std::string>& changes) override;
    void Remove(std::string_view key) override;

private:
    void Write() const;

    std::filesystem::path file;
    std::map<std::string, std::string, std::less<>> values;
};
