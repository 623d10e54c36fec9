#pragma once

class App;

// What a match costs and brings. Each is in the save file when it returns, in one piece: whenever the game is killed,
// the file has either the note that a result is owed or all that came of it. Without the note, the last two do nothing.

void TakeFee(App& app);
/// Of a match that nobody won: it was not played.
void ReturnFee(App& app);

enum class MatchResult { Won, Lost, LostFromAfar };
/// Experience, trophies, the island's reward, and the streak. A match lost from afar is the first of a new one,
/// whatever it was before.
void PayResult(App& app, MatchResult result);
