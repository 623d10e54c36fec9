#pragma once

#include "online/realtime/link.h"

#include <optional>
#include <string>
#include <string_view>

namespace realtime {

/// Default port of a server.
constexpr std::uint16_t defaultPort = 8310;

/// Version of the game rules and the protocol. Increase it with every change that makes two games incompatible: only
/// equal versions play with each other.
constexpr int gameVersion = 2;

/// The first message of a client. Its encoding must never change, so that outdated games can be told to update.
struct Hello {
    std::string userId;
    std::string key; ///< Secret key of the device, which proves that it owns the user id.
    int version = gameVersion;
};

/// Sent every second and answered immediately.
struct Ping {
    double sent = 0; ///< On the sender's clock.
};
struct Pong {
    double sent = 0; ///< Copied from the ping.
    double serverTime = 0;
};

/// Redirects the client to another server, given as "host:port". The client must repeat its request there. This ends
/// the connection.
struct Redirection {
    std::string server;
};

using ClientMessage = std::variant<Hello, Ping, Request>;
using ServerMessage = std::variant<Pong, Redirection, RoomEvent>;

/// Longer messages from clients are rejected.
constexpr std::size_t maxClientMessage = 16 * 1024;
/// Enough for a room with the maximum amount of data.
constexpr std::size_t maxServerMessage = 1024 * 1024;

/// A message is a JSON array with the name of the record, followed by its fields.
std::string ToText(const ClientMessage& message);
std::string ToText(const ServerMessage& message);

/// Return nothing if the message is malformed or contains invalid values.
std::optional<ClientMessage> ParseClientMessage(std::string_view text);
std::optional<ServerMessage> ParseServerMessage(std::string_view text);

} // namespace realtime
