#pragma once

class App;

// Player actions in a match. They do nothing outside a match.

void Fire(App& app);
void QuitMatch(App& app);
