#pragma once

#include "board/records.h"
#include "board/weapon_patterns.h"
#include "ecs/marks.h"

#include <map>
#include <string>
#include <utility>

// Cooldowns, load times and start-up times are in turns of the weapon's owner. A tile is row * 8 + column on the
// targeted board. One component per line.
// clang-format off
struct Weapon {};                                           // of the player
struct BotWeapon {};
struct WeaponKey { std::string value; static constexpr auto findAllBy = &WeaponKey::value; };

// Patterns.
struct AllPatterns { std::shared_ptr<WeaponPatterns> value; };
struct CurrentPattern { std::shared_ptr<const data::Pattern> value; };

// Aim.
struct CurrentWeapon {};
struct BotCurrentWeapon {};
struct WeaponStatus { WeaponsStatus value; };
struct WeaponCenter { int value; };

// Loading, and waiting for the next turn after a special shot.
struct WeaponCoolDown { int value; };
struct DisableUntilNextRound {};

// The loadout in the bot's profile.
struct WeaponListPlayerProperty { std::vector<std::string> value; };
