#pragma once

#include "online/realtime/link.h"

#include <functional>
#include <list>
#include <map>

namespace realtime {

/// The rooms in which clients meet, and every rule about them. Many clients share one object; it has no thread and no
/// clock of its own. In-process clients reach it through `LinkTo`.
class Rooms {
public:
    /// `seconds` never runs back; it is the server time of all clients.
    explicit Rooms(std::function<double()> seconds);
    ~Rooms();
};

/// A client's direct way to rooms in the same process. The rooms have to outlive it.
std::unique_ptr<Link> LinkTo(Rooms& rooms);

} // namespace realtime
