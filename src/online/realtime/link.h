#pragma once

#include "online/realtime/records.h"

#include <memory>

namespace realtime {

/// One client's way to the rooms.
class Link {
public:
    virtual ~Link() = default;
};

} // namespace realtime
