#pragma once

#include "match/match_facts.h"

class Context;

/// Updates both players and their boards to the state of the match: for a new match, after a shot, and when resuming a
/// match. Both fleets must be known. `self` is the number of the player on this device.
void ShowBoards(Context& game, const MatchFacts& match, int self);
