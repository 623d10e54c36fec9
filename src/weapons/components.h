#pragma once

#include "board/records.h"
#include "board/weapon_patterns.h"
#include "ecs/marks.h"

#include <map>
#include <string>
#include <utility>

// Cooldowns, load times and start-up times count turns of the weapon's own side; a tile is row * 8 + column on the
// board aimed at. One component a line, as a table.
// clang-format off
struct Weapon {};                                           // the player's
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

// The profile that the bot pretends to have.
struct WeaponListPlayerProperty { std::vector<std::string> value; };
