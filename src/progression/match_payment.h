#pragma once

class App;

// The costs and rewards of a match. Each function saves its changes atomically before it returns: if the game is
// killed, the save file contains either the note that a result is owed, or the complete reward. Without the note, the
// last two functions do nothing.

void TakeFee(App& app);
/// For a match that was called off. It does not count as played.
void ReturnFee(App& app);

enum class MatchResult { Won, Lost, LostWhileAway };
/// Pays experience, trophies and the island's reward, and updates the streak. A match lost while away starts a new
/// streak.
void PayResult(App& app, MatchResult result);
