#pragma once

#include "backend/records.h"
#include "ecs/marks.h"

// One component per line.
// clang-format off

// Values from the title data. So far the game only uses `UpdateType`.
struct UpdateType { UpdateTypeEnum value; };
struct DollarExchangeRate { int value; };                   // in rials
struct MarketPurchaseFee { std::map<std::string, int> values; };
struct VerifyPurchaseWithServer { bool isEnable = false; std::string serverAddress; std::string port; };
struct BannerSetting { std::string value; };
struct WinnerCoinWeekly { std::vector<RankPrize> value; };

struct ShownLeaderboard { data::Leaderboard value; };
