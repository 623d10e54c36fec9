#pragma once

#include "board/records.h"

#include <optional>
#include <string>
#include <string_view>

// JSON encoding of match data, for the properties of a room and for storing an interrupted match on the device. The
// parsers validate data from other devices: invalid records are logged and give nothing.

std::string ToJson(const ShipData& fleet);
std::string ToJson(const FiredTilesData& shot);
std::string ToJson(const OnlineTurnData& turn);
std::string ToJson(const OfflineTurnData& turn);

/// Accepts only five complete ships that do not overlap.
std::optional<ShipData> ParseShipData(std::string_view text);
std::optional<FiredTilesData> ParseFiredTilesData(std::string_view text);
std::optional<OnlineTurnData> ParseOnlineTurnData(std::string_view text);
std::optional<OfflineTurnData> ParseOfflineTurnData(std::string_view text);

/// Seconds until the turn ends. `now` must be from the same clock as the turn's start.
float SecondsLeft(const OnlineTurnData& turn, double now);
