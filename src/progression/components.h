#pragma once

#include "ecs/marks.h"
#include "progression/match_reward.h"
#include "progression/reward_show.h"

#include <chrono>

// Islands are counted from 0. One component a line, as a table.
// clang-format off

struct SelectedIslandID { int value; };                     // of the coming or the running match
struct NextFreeBoosters { std::chrono::system_clock::time_point value; };   // when missing ones are given again

// The result. What it pays is noted in the economy since the match began.
struct LastMatchReward { MatchReward value; };
struct PlayMatchRewardsAnimation { RewardShow::Scene value; };      // the menu waits for its end
