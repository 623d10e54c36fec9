#pragma once

#include <string_view>

class App;

// What a player does with things that can be owned, by their keys. False, and nothing has changed, when it can't be
// done; a purchase that fails is told like every other.

bool BuyItem(App& app, std::string_view item);
/// Puts it on in place of another, or takes a weapon along where there is a free slot.
bool UseItem(App& app, std::string_view item);
bool RemoveWeapon(App& app, std::string_view weapon);
/// `fresh` takes the slot of `old`.
bool ReplaceWeapon(App& app, std::string_view old, std::string_view fresh);
