#pragma once

#include <map>
#include <optional>
#include <string>
#include <string_view>

/// A small key-value store of the device, separate from the save file. Each change is stored immediately.
class Preferences {
public:
    virtual ~Preferences() = default;

    virtual std::optional<std::string> Get(std::string_view key) const = 0;
    void Set(std::string_view key, std::string_view value) { Set({{std::string(key), std::string(value)}}); }
    /// Stores all of the values, or none if the game is killed. Each call that changes a value waits for the disk.
    virtual void Set(const std::map<std::string, std::string>& values) = 0;
    /// Does nothing if the key is missing.
    virtual void Remove(std::string_view key) = 0;
};
