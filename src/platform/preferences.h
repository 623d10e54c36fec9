#pragma once

#include <optional>
#include <string>
#include <string_view>

/// The device's own small store: text by key. What is set is there at the next start, whatever ends the game.
/// The save file is another store.
class Preferences {
public:
    virtual ~Preferences() = default;

    virtual std::optional<std::string> Get(std::string_view key) const = 0;
    virtual void Set(std::string_view key, std::string_view value) = 0;
    /// Removing what is not there does nothing.
    virtual void Remove(std::string_view key) = 0;
};
