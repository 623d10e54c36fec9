#pragma once

class App;

/// `PlayerSide` or `BotSide` fires at all that is under its aim, if it may: it has the turn, and no shot on its way.
template <class Side>
void FireWeapon(App& app);
