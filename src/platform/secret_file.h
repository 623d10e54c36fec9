#pragma once

#include "platform/preferences.h"

#include <filesystem>
#include <map>

/// Keeps what proves who the player is, in a file that only its owner can read.
class SecretFile final : public Preferences {
public:
    explicit SecretFile(std::filesystem::path file);

    std::optional<std::string> Get(std::string_view key) const override;
    void Set(std::string_view key, std::string_view value) override;
    void Remove(std::string_view key) override;

private:
    void Write() const;

    std::filesystem::path file;
    std::map<std::string, std::string, std::less<>> values;
};
