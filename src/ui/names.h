#pragma once

#include "economy/records.h"

#include <QString>

#include <string_view>

// Maps keys of game data to names and pictures.

/// The name chosen by the player, or a translated "Guest".
QString PlayerName(std::string_view name);

/// Returns "trio" for "weaponTrio".
QString WeaponPicture(std::string_view key);

/// Returns a name like "avatar7"; the first avatar for unknown keys.
QString AvatarPicture(std::string_view key);
/// Returns a name like "frame7"; the first frame for unknown keys.
QString FramePicture(std::string_view key);

// These functions return translated texts.

/// Returns the first title for unknown keys.
QString TitleWords(std::string_view key);
/// For titles, weapons and paint schemes. Other items have no name.
QString ItemName(const data::CatalogEntry& item);
/// The number of the paint scheme in the key of a ship skin.
int PaintScheme(std::string_view skin);
/// A description of the reward. Empty for the map of an island.
QString RewardWords(const data::Tradable& reward);

QString IslandName(const data::Island& island);
