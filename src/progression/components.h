#pragma once

#include "ecs/marks.h"
#include "progression/match_reward.h"
#include "progression/reward_show.h"

#include <chrono>

// Islands are counted from 0. One component per line.
// clang-format off

struct SelectedIslandID { int value; };                     // of the current or next match
struct NextFreeBoosters { std::chrono::system_clock::time_point value; };   // when missing boosters are given next

// The rewards of the last match. They are part of the economy already.
struct LastMatchReward { MatchReward value; };
struct PlayMatchRewardsAnimation { RewardShow::Scene value; };      // the scene that the menu is showing
