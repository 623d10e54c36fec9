#pragma once

#include <QString>

#include <string_view>

// From the keys of the game's data to what a screen shows for them.

/// As the player chose it; one who has not is a guest, in the language of the screen.
QString PlayerName(std::string_view name);

/// "weaponTrio" is drawn as "trio".
QString WeaponPicture(std::string_view key);

/// "avatar7". An unknown one looks like the first.
QString AvatarPicture(std::string_view key);

/// What a player of this title is called, in English, to be translated in the context "Titles"; the first for an
/// unknown key.
const char* TitleWords(std::string_view key);
