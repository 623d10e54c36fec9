#pragma once

#include "online/realtime/referee.h"
#include "platform/random.h"

/// Whether the opponent is a person with a device in the same room, or the bot, for whom the player's device speaks
/// too.
enum class Opposition { Person, Bot };

/// Lets rooms judge every entry by the rules of a match, and write what follows from it: who plays, tiles shot at,
/// loads, turns, the result. Their chance comes from `random`.
realtime::MakeReferee MatchReferees(Opposition opposition, const Random& random = Random());
