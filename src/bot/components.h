#pragma once

#include "bot/records.h"
#include "ecs/marks.h"

// One component per line.
// clang-format off

struct BotDifficulty { float value; };                      // 0.05 to 0.95
struct PlayerShouldWin {};                                  // the bot lets the player win
struct PlayerShootsAnywhere {};                             // the bot then does the same
struct ChosenEvaluation { EvaluationResult value; };
struct BotDrag {};                                          // move the aim tile by tile instead of with one click
