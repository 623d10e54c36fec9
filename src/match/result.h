#pragma once

class App;
class Context;

/// Nobody has the turn any more.
void EndTurn(Context& game);

/// The one end of a match on this device: its player has won or lost, and the rewards of the island are asked for. Only
/// the first result counts.
void EndMatch(App& app, bool isWon);

/// A match that is lost without being there at its end.
void LoseFromAfar(App& app);
