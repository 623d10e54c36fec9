#pragma once

#include "online/realtime/referee.h"
#include "platform/random.h"

/// The opponent is either a person on another device, or the bot, which is controlled by the player's device.
enum class Opposition { Person, Bot };

/// Creates referees that check all writes against the rules of a match, and write the consequences: turns, tiles shot
/// at, load times, the result. `random` is used to draw the first player.
realtime::MakeReferee MatchReferees(Opposition opposition, const Random& random = Random());
