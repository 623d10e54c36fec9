#pragma once

#include <string>
#include <string_view>
#include <vector>

/// A connection to a server that carries texts, whole and in order. Nothing here waits for the network.
class WebSocket {
public:
    enum class State { Resolving, Unresolved, Connecting, Refused, Open, Lost };

    virtual ~WebSocket() = default;

    /// Begins anew, from `Resolving` on. A server may want to see an `Authorization` header.
    virtual void Open(const std::string& url, const std::string& authorization = "") = 0;
    /// Dropped unless it is open.
    virtual void Send(std::string_view text) = 0;
    /// What was sent still goes out.
    virtual void Close() = 0;

    /// The texts since the last call.
    virtual std::vector<std::string> Receive() = 0;
    virtual State Now() const = 0;
};
