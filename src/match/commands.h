#pragma once

class App;

// What a player does in a match. The game acts on it in its next frame; without a match nothing happens.

void Fire(App& app);
void QuitMatch(App& app);
