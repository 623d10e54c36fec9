#pragma once

#include "ecs/marks.h"

#include <string>

// One component a line, as a table.
// clang-format off

// What the screens tell the game. A view and a button are named by category and name, such as "GamePlay", "GameBoard".
struct UiVisibleView { std::string viewCategory; std::string viewName; };
struct UiButtonClicked { std::string value; };
struct UiButtonClickedCategory { std::string value; };
struct UiMessage : Message { std::string value; };          // to be read above any screen, by the names of MessageSheet
struct TriggerHapticLightImpact {};                         // to be felt without a button; nothing asks for it yet
