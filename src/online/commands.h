#pragma once

class App;

// Player actions during a search, and when asked to return to an interrupted match.

void CancelSearch(App& app);
void ReturnToMatch(App& app);
/// The match is lost, unless it was already decided.
void DeclineReturn(App& app);
/// Confirms a message about a failed search or return.
void DismissMessage(App& app);
