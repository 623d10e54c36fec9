#pragma once

#include "ecs/feature.h"

/// The player's weapons: which may be chosen, which is in hand, where it aims. A shot's effects on them follow one
/// frame after the shot.
Feature WeaponsFeature(App& app);

/// The same for the bot, and what it needs to choose: every place at which each of its patterns can lie.
Feature BotWeaponFeature(App& app);

/// Marks the tiles under the aim of both sides.
Feature ShowWeaponsFeature(App& app);
