#pragma once

#include "economy/records.h"

#include <QString>

#include <string_view>

// From the keys of the game's data to what a screen shows for them.

/// As the player chose it; one who has not is a guest, in the language of the screen.
QString PlayerName(std::string_view name);

/// "weaponTrio" is drawn as "trio".
QString WeaponPicture(std::string_view key);

/// "avatar7". An unknown one looks like the first.
QString AvatarPicture(std::string_view key);
/// "frame7", in the same way.
QString FramePicture(std::string_view key);

// These are in the language of the screen.

/// The first for an unknown key.
QString TitleWords(std::string_view key);
/// Of a title, a weapon or a ship's paint scheme; nothing else has a name.
QString ItemName(const data::CatalogEntry& item);
/// The paint scheme's number, from the key of a skin.
int PaintScheme(std::string_view skin);
/// What the player wins.
QString RewardWords(const data::Tradable& reward);

// Islands are counted from 0.

/// As in `Theme.islandName`.
QString IslandPicture(int island);
QString IslandName(int island);
