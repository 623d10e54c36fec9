#pragma once

class App;
class Context;

/// Whether both boards stand and nobody has won.
bool IsRunning(const Context& game);

/// Nobody has the turn any more.
void EndTurn(Context& game);

/// The one end of a match on this device: its player has won or lost. Only the first result counts.
void EndMatch(App& app, bool isWon);

/// How long the board stays until the last ship has gone down.
float SecondsToSink(Context& game);
