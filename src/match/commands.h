#pragma once

class App;

// Player actions in a match. The game handles them in its next frame. They do nothing outside a match.

void Fire(App& app);
void QuitMatch(App& app);
