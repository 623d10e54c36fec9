#pragma once

#include "ecs/marks.h"

#include <string>

// One component per line.
// clang-format off

// Input from the screens. Views and buttons are identified by category and name, such as "GamePlay", "GameBoard".
struct UiVisibleView { std::string viewCategory; std::string viewName; };
struct UiButtonClicked { std::string value; };
struct UiButtonClickedCategory { std::string value; };
struct UiMessage : Message { std::string value; };          // shows this message of MessageSheet above any screen
struct TriggerHapticLightImpact {};                         // vibrate without a button press; not used yet
