#pragma once

#include <cstdint>

/// Codes of events that players send to each other. They are not stored in the room.
namespace RoomEventCodes {
constexpr std::uint8_t Selected = 1; ///< the targeted tiles as a JSON array
constexpr std::uint8_t Voice = 2;    ///< a voice packet in base64
} // namespace RoomEventCodes
