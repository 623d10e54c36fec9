#pragma once

#include "online/realtime/link.h"

#include <functional>
#include <string>

class WebSocket;

namespace realtime {

/// What it takes to reach rooms on a server.
struct Server {
    std::string name; ///< "host" or "host:port".
    std::string deviceKey;
};

/// A client's way to rooms on a server, or on another one where this sends it on to: then what was asked for is asked
/// there. Opening each takes at most five seconds, whatever comes of it. `seconds` is any clock that never runs back.
std::unique_ptr<Link> LinkTo(Server server, std::unique_ptr<WebSocket> socket, std::function<double()> seconds);

} // namespace realtime
