#pragma once

#include "online/realtime/link.h"

#include <functional>
#include <string>

class WebSocket;

namespace realtime {

/// What it takes to reach rooms on a server.
struct Server {
    std::string url;
    std::string deviceKey;
};

/// A client's way to rooms on a server. Opening takes at most five seconds, whatever comes of it. `seconds` is any
/// clock that never runs back.
std::unique_ptr<Link> LinkTo(Server server, std::unique_ptr<WebSocket> socket, std::function<double()> seconds);

} // namespace realtime
