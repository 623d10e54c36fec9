#pragma once

#include "ecs/marks.h"

#include <cstdint>
#include <string>

// One component a line, as a table.
// clang-format off

// What the screens tell the game. A view and a button are named by category and name, such as "GamePlay", "GameBoard".
struct UiVisibleView { std::string viewCategory; std::string viewName; };
struct UiHideView { std::string viewCategory; std::string viewName; };
struct UiButtonClicked { std::string value; };
struct UiButtonClickedCategory { std::string value; };
struct UiMessage : Message { std::string value; };          // to be read above any screen, by the names of MessageSheet
struct TriggerHapticLightImpact {};

// A balance that counts up or down on the screen.
struct GFCurrencyChangeStep : Message { std::string currencyKey; float value; };
struct GFCurrencyChangedFinished : Message { std::string currencyKey; std::int64_t value; };

struct FooterNotification : Message { std::string tab; int value; };    // a badge for a tab that counts nothing itself
