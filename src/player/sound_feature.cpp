#include "app/app.h"
#include "app/navigator.h"
#include "app/ui_components.h"
#include "ecs/feature.h"
#include "platform/haptics.h"
#include "platform/sound.h"
#include "player/features.h"

namespace {

void Vibrate_TriggerHapticLightImpact_System(App& app, const Entities& requests)
{
    for (const Entity request : requests) {
        app.haptics.LightImpact();
        request.Destroy();
    }
}

void GiveFeedback_UiButtonClicked_System(App& app, const Entities& buttons)
{
    app.sound.Play("crumpled");
    app.haptics.LightImpact();
    const Entity button = buttons.front();
    if (!button.Has<UiButtonClickedCategory>() || button.Get<UiButtonClickedCategory>().value != "NO SFX")
        app.sound.PlaySound("button_click");
}

/// The music continues on screens without music of their own.
void ChangeMusic_UiVisibleView_System(App& app, const Entities& views)
{
    const auto& [category, name] = views.front().Get<UiVisibleView>();
    const bool isMatch = name == screens::BoardSetUp.name || name == screens::GameBoard.name;
    if (!isMatch && category != screens::MainMenu.category)
        return;
    app.sound.StopPlaying(isMatch ? "mus_menu" : "mus_inGame");
    app.sound.PlaySound(isMatch ? "mus_inGame" : "mus_menu");
}

} // namespace

Feature SoundFeature(App& app)
{
    return Feature(app)
        .On<Vibrate_TriggerHapticLightImpact_System>(app.ui.Added<TriggerHapticLightImpact>())
        .On<GiveFeedback_UiButtonClicked_System>(app.ui.Added<UiButtonClicked>())
        .On<ChangeMusic_UiVisibleView_System>(app.ui.Added<UiVisibleView>());
}
