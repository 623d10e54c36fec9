#pragma once

#include "ecs/feature.h"

/// The player's weapons: which may be chosen, which is in hand, where it aims.
Feature WeaponsFeature(App& app);

/// The bot's weapons, by the same rules. Which one it takes, and where it moves it, is for `BotFeature` to say.
Feature BotWeaponFeature(App& app);

/// Marks the tiles under the aim of both sides.
Feature AimFeature(App& app);

/// From the fire button to a shot for the room. Runs after the aim is shown, and fires at what the player sees.
Feature FiringFeature(App& app);
