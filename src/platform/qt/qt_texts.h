#pragma once

#include "platform/texts.h"

#include <QString>

#include <functional>

/// Looks texts up in the translation files of the window, with the table as context and the id as source text.
class QtTexts final : public Texts {
public:
    /// Loads the translation files of a language and updates the screens.
    using Show = std::function<void(const QString& language)>;

    /// Starts with the device's language, or English if it is not supported.
    explicit QtTexts(Show show);

    std::vector<std::string> Languages() const override { return {"en", "fa"}; }
    std::string Language() const override { return language; }
    void Select(std::string_view language) override;
    std::string Get(std::string_view table, std::string_view id) const override;

private:
    Show show;
    std::string language;
};
