#pragma once

#include "ecs/feature.h"

/// The player's weapons: which can be selected, which is selected, and where it aims.
Feature WeaponsFeature(App& app);

/// The bot's weapons, with the same rules. `BotFeature` selects and aims them.
Feature BotWeaponFeature(App& app);

/// Marks the targeted tiles of both sides.
Feature AimFeature(App& app);

/// Turns a press of the fire button into a shot. Runs after `AimFeature`, so that the shot hits what the player
/// sees.
Feature FiringFeature(App& app);
