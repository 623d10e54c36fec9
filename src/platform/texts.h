#pragma once

#include <string>
#include <string_view>
#include <vector>

/// The game's words, in the language that the player chose.
class Texts {
public:
    virtual ~Texts() = default;

    /// The codes that can be selected: "en", "fa".
    virtual std::vector<std::string> Languages() const = 0;
    virtual std::string Language() const = 0;
    /// Acts at once, on every open screen. A language that is not offered changes nothing.
    virtual void Select(std::string_view language) = 0;

    /// The id itself when the table has no words for it.
    virtual std::string Get(std::string_view table, std::string_view id) const = 0;
};
