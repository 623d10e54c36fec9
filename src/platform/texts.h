#pragma once

#include <string>
#include <string_view>
#include <vector>

/// Translated texts in the language selected by the player.
class Texts {
public:
    virtual ~Texts() = default;

    /// Codes of the supported languages: "en", "fa".
    virtual std::vector<std::string> Languages() const = 0;
    virtual std::string Language() const = 0;
    /// Takes effect immediately on all open screens. Unsupported languages are ignored.
    virtual void Select(std::string_view language) = 0;

    /// Returns the id if there is no translation.
    virtual std::string Get(std::string_view table, std::string_view id) const = 0;
};
