#pragma once

#include "bot/records.h"
#include "ecs/marks.h"

// One component a line, as a table.
// clang-format off

struct BotDifficulty { float value; };                      // 0.05 to 0.95
struct PlayerShouldWin {};                                  // so the bot has decided
struct PlayerShootsAnywhere {};                             // so the bot does, too
struct ChosenEvaluation { EvaluationResult value; };
struct BotDrag {};                                          // its finger goes from tile to tile; else it clicks once
