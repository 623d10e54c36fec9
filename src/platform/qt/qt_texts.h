#pragma once

#include "platform/texts.h"

#include <QString>

#include <functional>

/// Finds words in the translation files that the window has loaded: the table is the context, the id the source text.
class QtTexts final : public Texts {
public:
    /// Shows the screens in a language and loads its translation files.
    using Show = std::function<void(const QString& language)>;

    /// Starts with the device's language, or English where the game does not speak it.
    explicit QtTexts(Show show);

    std::vector<std::string> Languages() const override { return {"en", "fa"}; }
    std::string Language() const override { return language; }
    void Select(std::string_view language) override;
    std::string Get(std::string_view table, std::string_view id) const override;

private:
    Show show;
    std::string language;
};
