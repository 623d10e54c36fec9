#pragma once

class App;

/// Whether to ask for a rating now: after some matches, unless the player has already rated the game in the store.
bool IsTimeToRate(const App& app);

enum class RatingAnswer { InStore, InForm, Closed };
void NoteRating(App& app, RatingAnswer answer);
