#pragma once

#include "online/realtime/link.h"

#include <optional>
#include <string>
#include <string_view>

namespace realtime {

/// Where a server listens that was told no port.
constexpr std::uint16_t defaultPort = 8310;

/// Of the game and its rules. It goes up with whatever two games would see differently: only equals meet.
constexpr int gameVersion = 2;

/// A client's first word. On the wire it stays as it is, so that a game of any age can be told that it is too old.
struct Hello {
    std::string userId;
    std::string key; ///< The device's secret: proves that the id is its own.
    int version = gameVersion;
};

/// Comes each second, and is answered at once.
struct Ping {
    double sent = 0; ///< On the sender's clock.
};
struct Pong {
    double sent = 0; ///< As the ping said.
    double serverTime = 0;
};

/// Here is no place for the client. It is to ask this server, a "host:port", for the same; the connection is over.
struct SentOn {
    std::string server;
};

using ClientMessage = std::variant<Hello, Ping, Request>;
using ServerMessage = std::variant<Pong, SentOn, News>;

/// A longer text from a client is not read.
constexpr std::size_t maxClientMessage = 16 * 1024;
/// Holds a room that is as full as rooms may be.
constexpr std::size_t maxServerMessage = 1024 * 1024;

/// One JSON list a message: the record's name, then its fields.
std::string ToText(const ClientMessage& message);
std::string ToText(const ServerMessage& message);

/// Nothing for what is no message, or says what can't be.
std::optional<ClientMessage> ParseClientMessage(std::string_view text);
std::optional<ServerMessage> ParseServerMessage(std::string_view text);

} // namespace realtime
