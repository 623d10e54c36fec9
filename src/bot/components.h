#pragma once

#include "bot/records.h"
#include "ecs/marks.h"
#include "match/records.h"

#include <utility>

// A tile is row * 8 + column on the player's board. One component a line, as a table.
// clang-format off

// The bot as a player.
struct Bot {};
struct BotDifficulty { float value; };                      // 0.05 to 0.95
struct BotTurn : Momentary {};
struct BotWeaponsInitialized {};

// What it thinks.
struct BotState { data::BotState value; };
struct SearchBehaviour { data::SearchBehaviour value; };
struct SinkBehaviour { data::SinkBehaviour value; };
struct BotDirectionGuess { data::ShipDirection value; };
struct UnResolved {};                                       // a tile from which it could sink a ship
struct EvaluationResults { std::vector<EvaluationResult> value; };
struct ChosenEvaluation { EvaluationResult value; };

// What it does, on its weapons and as messages.
struct Usable {};
struct UseWeapon {};
struct BotDrag { int value; };                              // the tile to aim at
struct BotDragPath { std::pair<int, int> value; };          // rows and columns still to go
struct BotClick { int value; };                             // the tile that its finger goes to next
struct BotFire : Message {};
struct ForBot {};                                           // on a request to show the aim: the bot's
