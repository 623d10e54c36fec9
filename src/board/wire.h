#pragma once

#include "board/records.h"

#include <optional>
#include <string>
#include <string_view>

// The records as the JSON text that travels through a match's room, and that a device keeps while a match is
// interrupted. Reading checks what another device may have sent: a record that cannot be is logged and gives nothing.

std::string ToJson(const ShipData& fleet);
std::string ToJson(const FiredTilesData& shot);
std::string ToJson(const OnlineTurnData& turn);
std::string ToJson(const OfflineTurnData& turn);

/// Five whole ships, apart from each other on the board.
std::optional<ShipData> ParseShipData(std::string_view text);
std::optional<FiredTilesData> ParseFiredTilesData(std::string_view text);
std::optional<OnlineTurnData> ParseOnlineTurnData(std::string_view text);
std::optional<OfflineTurnData> ParseOfflineTurnData(std::string_view text);

/// Seconds until a turn has run out, by the clock on which it began.
float SecondsLeft(const OnlineTurnData& turn, double now);
