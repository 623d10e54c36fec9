#include "platform/guid.h"

#include <cstdint>
#include <fmt/format.h>
#include <random>

std::string NewGuid()
{
    std::random_device bits;
    const std::uint32_t a = bits(), b = bits(), c = bits(), d = bits();
    // The fixed bits mark a random (version 4) GUID.
    return fmt::format("{:08x}-{:04x}-{:04x}-{:04x}-{:04x}{:08x}", a, b >> 16, (b & 0x0fff) | 0x4000,
                       (c >> 16 & 0x3fff) | 0x8000, c & 0xffff, d);
}
