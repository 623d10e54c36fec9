#pragma once

#include <string_view>

class App;

// Player actions on items, identified by key. They return false and change nothing if the action is not possible.
// Failed purchases are reported like all others.

bool BuyItem(App& app, std::string_view item);
/// Equips the item in place of another one, or puts a weapon into a free slot.
bool UseItem(App& app, std::string_view item);
bool RemoveWeapon(App& app, std::string_view weapon);
/// Puts `fresh` into the slot of `old`.
bool ReplaceWeapon(App& app, std::string_view old, std::string_view fresh);
