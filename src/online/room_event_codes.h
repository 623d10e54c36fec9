#pragma once

#include <cstdint>

/// What players tell each other in a room without storing it.
namespace RoomEventCodes {
constexpr std::uint8_t Selected = 1; ///< the tiles under the aim, as a list
constexpr std::uint8_t Voice = 2;    ///< a packet of speech, in base64
} // namespace RoomEventCodes
