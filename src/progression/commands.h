#pragma once

class App;

// The ways from the menus and from a result towards the next match.

/// Plays on the chosen island.
void CheckSelectedIsland(App& app);
void PlayAgain(App& app);
/// Goes on to the set-up board with a full loadout, or tells how many weapons are missing.
void IsEquippedWeaponsValid(App& app);
void GoToShop(App& app);
void GoToShopNotEnoughCoin(App& app);
