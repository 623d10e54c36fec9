#include "match/room_properties.h"

#include <algorithm>

bool IsFact(std::string_view key)
{
    return std::ranges::all_of(key, [](char letter) { return letter >= '0' && letter <= '9'; });
}
