#pragma once

class App;

// What a player says to a search, and to the way back into an interrupted match.

void CancelSearch(App& app);
void ReturnToMatch(App& app);
/// Who does not come back has lost, unless the match was decided before.
void GiveReturnUp(App& app);
/// Why there was no match, or no way back.
void HaveRead(App& app);
