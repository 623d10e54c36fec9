#pragma once

#include "board/records.h"
#include "ecs/marks.h"
#include "weapons/records.h"

#include <map>
#include <string>
#include <utility>

// Cooldowns, load times and start-up times count turns of the weapon's own side; a tile is row * 8 + column on the
// board aimed at. One component a line, as a table.
// clang-format off
// Weapons of either side.
struct Weapon {};
struct BotWeapon {};
struct WeaponKey { std::string value; static constexpr auto findAllBy = &WeaponKey::value; };
struct WeaponReloadTime { int value; };
struct WeaponsInitialized {};                               // on the player they belong to

// Patterns.
struct AllPatterns { std::shared_ptr<WeaponPatterns> value; };
struct CurrentPattern { std::shared_ptr<const data::Pattern> value; };
struct EnableNextPattern : Momentary {};
struct EnableGivenPattern { int value; };                   // its place among the weapon's patterns

// Aim.
struct CurrentWeapon {};
struct BotCurrentWeapon {};
struct WeaponStatus { WeaponsStatus value; };
struct WeaponSelected : Momentary {};
struct WeaponCenter { int value; };
struct LastWeaponCenter { int value; };
struct ShowWeaponTiles : Message {};

// Loading, and waiting for the next turn after a special shot.
struct WeaponUsed {};
struct WeaponCoolDown { int value; };
struct DisableUntilNextRound {};
