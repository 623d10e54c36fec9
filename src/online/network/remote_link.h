#pragma once

#include "online/realtime/link.h"

#include <functional>
#include <string>

class WebSocket;

namespace realtime {

/// Address of a server and the key to identify this device there.
struct Server {
    std::string name; ///< "host" or "host:port".
    std::string deviceKey;
};

/// Connects a client to rooms on a server. When the server redirects the client, the link connects to the other server
/// and repeats the request there. Each attempt to connect takes at most five seconds. `seconds` can be any clock that
/// never runs backwards.
std::unique_ptr<Link> LinkTo(Server server, std::unique_ptr<WebSocket> socket, std::function<double()> seconds);

} // namespace realtime
