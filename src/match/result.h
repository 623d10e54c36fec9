#pragma once

class App;
class Context;

/// Whether both boards are set up and the match has no result.
bool IsRunning(const Context& game);

/// Ends the current turn without starting another.
void EndTurn(Context& game);

/// Ends the running match on this device.
void EndMatch(App& app, bool isWon);
