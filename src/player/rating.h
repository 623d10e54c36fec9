#pragma once

class App;

/// Whether this is a good moment: after some matches, until the player has been to the store.
bool IsTimeToRate(const App& app);

enum class RatingAnswer { InStore, InForm, Closed };
void NoteRating(App& app, RatingAnswer answer);
