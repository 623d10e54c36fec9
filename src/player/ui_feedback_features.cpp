#include "app/app.h"
#include "app/navigator.h"
#include "ecs/feature.h"
#include "platform/haptics.h"
#include "platform/sound.h"
#include "player/features.h"
#include "ui/components.h"

namespace {

void TriggersHapticLightImpact_TriggerHapticLightImpact_System(App& app, const Entities& requests)
{
    for (const Entity request : requests) {
        app.haptics.LightImpact();
        request.Destroy();
    }
}

void PlaysAudioWhenButtonsArePressed_UiButtonClicked_System(App& app, const Entities&) { app.sound.Play("crumpled"); }

void TriggersHapticLightImpactWhenClickedOnUIButtons_UIButtonClicked_System(App& app, const Entities&)
{
    app.haptics.LightImpact();
}

void PlayGameSoundSystem(App& app, const Entities& views)
{
    const std::string& view = views.front().Get<UiVisibleView>().viewName;
    if (view != "BoardSetUp" && view != "GameBoard")
        return;
    app.sound.StopPlaying("mus_menu");
    app.sound.PlaySound("mus_inGame");
}

void PlayMainMenuSoundSystem(App& app, const Entities& views)
{
    if (views.front().Get<UiVisibleView>().viewCategory != screens::MainMenu.category)
        return;
    app.sound.StopPlaying("mus_inGame");
    app.sound.PlaySound("mus_menu");
}

void PlaysButtonSFX_UiButtonClicked_System(App& app, const Entities& buttons)
{
    const Entity button = buttons.front();
    if (!button.Has<UiButtonClickedCategory>() || button.Get<UiButtonClickedCategory>().value != "NO SFX")
        app.sound.PlaySound("button_click");
}

} // namespace

Feature KorvaneUIManagerFeature(App& app)
{
    return Feature(app)
        .On<TriggersHapticLightImpact_TriggerHapticLightImpact_System>(app.ui.Added<TriggerHapticLightImpact>())
        .On<PlaysAudioWhenButtonsArePressed_UiButtonClicked_System>(app.ui.Added<UiButtonClicked>())
        .On<TriggersHapticLightImpactWhenClickedOnUIButtons_UIButtonClicked_System>(app.ui.Added<UiButtonClicked>());
}

Feature AudioFeature(App& app)
{
    return Feature(app)
        .On<PlayGameSoundSystem>(app.ui.Added<UiVisibleView>())
        .On<PlayMainMenuSoundSystem>(app.ui.Added<UiVisibleView>())
        .On<PlaysButtonSFX_UiButtonClicked_System>(app.ui.Added<UiButtonClicked>());
}
