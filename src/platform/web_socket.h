#pragma once

#include <string>
#include <string_view>
#include <vector>

/// An asynchronous connection that transfers text messages in order.
class WebSocket {
public:
    enum class State { Resolving, Unresolved, Connecting, Refused, Open, Lost };

    virtual ~WebSocket() = default;

    /// Opens a new connection, starting with state `Resolving`. `authorization` is sent as a header if not empty.
    virtual void Open(const std::string& url, const std::string& authorization = "") = 0;
    /// Ignored unless the connection is open.
    virtual void Send(std::string_view text) = 0;
    /// Messages already passed to `Send` are still sent.
    virtual void Close() = 0;

    /// The messages received since the last call.
    virtual std::vector<std::string> Receive() = 0;
    virtual State Now() const = 0;
};
