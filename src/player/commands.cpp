#include "player/commands.h"

#include "app/app.h"
#include "platform/haptics.h"
#include "platform/sound.h"
#include "player/components.h"

void CheckBoxSound(App& app)
{
    app.sound.Play("click");
    app.haptics.LightImpact();
}

bool LanguageToggle(App& app, std::string_view language)
{
    const Entity settings = app.core.Holder<Setting>();
    if (!settings || (language != "en" && language != "fa"))
        return false;
    settings.Replace<PlayerLanguage>(std::string(language));
    return true;
}
