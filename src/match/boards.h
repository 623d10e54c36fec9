#pragma once

#include "match/match_facts.h"

class Context;

/// Brings both players and their boards to what is true of the match, whatever stands of them: for a new match, after a
/// shot, and for a match that is come back to. Both fleets have to be known. `self`: the player on this device.
void ShowBoards(Context& game, const MatchFacts& match, int self);
