#pragma once

#include "online/network/messages.h"

#include <functional>
#include <string>
#include <string_view>

namespace realtime {

class Rooms;
class UserKeys;

/// The connection of one client to the match server, from the first message to the end. If the client violates the
/// protocol, only its own connection is closed.
class ClientSession {
public:
    /// Seconds that a client has to identify itself, and to disconnect after the end.
    static constexpr double timeout = 5;

    /// The client's address, and the server to redirect it to if there is no room here.
    struct Addresses {
        std::string from;
        std::string next; ///< Empty if there is no other server.
    };

    /// `send` sends a message to the client. It must not call this object.
    ClientSession(Rooms& rooms, UserKeys& keys, std::function<void(const std::string&)> send, Addresses addresses = {});
    ClientSession(const ClientSession&) = delete;
    /// Call when the client has disconnected.
    ~ClientSession();

    void Handle(std::string_view text);

    /// Whether the last message has been sent. The connection should be closed after everything in transit has been
    /// delivered.
    bool IsOver() const { return isOver; }
    /// Whether the client has not identified itself in time, or has not disconnected after the end.
    bool IsOverdue() const;

private:
    struct MessageHandler;

    /// Rate limit for messages.
    struct RateLimit {
        double perSecond;
        double left;
        double since;

        bool Allow(double amount, double now);
    };

    bool IsWithinRateLimit(const ClientMessage& message, std::size_t length);
    void SendMessage(const ServerMessage& message);
    void Deliver(const RoomEvent& event);
    /// Redirects the client to the next server. If there is none, tells the client the cause and closes the connection.
    void Redirect(DisconnectCause cause);
    void Refuse(const std::string& reason);

    Rooms& rooms;
    UserKeys& keys;
    std::function<void(const std::string&)> send;
    Addresses addresses;
    std::string userId; ///< Empty until the client has proved it.
    int connection = 0;
    bool isOver = false;
    double since;              ///< Start of the connection, later the time of its end.
    RateLimit messages, voice; ///< Voice has a separate limit, so that it cannot block the match.
};

} // namespace realtime
