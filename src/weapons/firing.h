#pragma once

class App;

/// Fires at all targeted tiles of `PlayerSide` or `BotSide`, if it has the turn and its last shot has been confirmed.
template <class Side>
void FireWeapon(App& app);
