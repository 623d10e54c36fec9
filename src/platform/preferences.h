#pragma once

#include <map>
#include <optional>
#include <string>
#include <string_view>

/// The device's own small store: text by key. What is set is there at the next start, whatever ends the game.
/// The save file is another store.
class Preferences {
public:
    virtual ~Preferences() = default;

    virtual std::optional<std::string> Get(std::string_view key) const = 0;
    void Set(std::string_view key, std::string_view value) { Set({{std::string(key), std::string(value)}}); }
    /// All of them, or none when the game is killed. Each call waits for the disk if it changes anything.
    virtual void Set(const std::map<std::string, std::string>& values) = 0;
    /// Removing what is not there does nothing.
    virtual void Remove(std::string_view key) = 0;
};
