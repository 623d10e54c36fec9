#pragma once

#include "backend/records.h"
#include "ecs/marks.h"

// One component a line, as a table.
// clang-format off

// What the people who run the game say. So far the game acts on `UpdateType` alone.
struct UpdateType { UpdateTypeEnum value; };
struct DollarExchangeRate { int value; };                   // rials
struct MarketPurchaseFee { std::map<std::string, int> values; };
struct VerifyPurchaseWithServer { bool isEnable = false; std::string serverAddress; std::string port; };
struct BannerSetting { std::string value; };
struct WinnerCoinWeekly { std::vector<RankPrize> value; };

struct ShownLeaderboard { data::Leaderboard value; };
