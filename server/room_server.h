#pragma once

#include "online/network/user_keys.h"
#include "online/realtime/rooms.h"

#include <QHostAddress>
#include <QSslConfiguration>
#include <QWebSocketServer>

#include <optional>

/// Rooms for games on other devices, who come over WebSockets.
class RoomServer : public QObject {
public:
    /// `seconds` is the time of all clients and never runs back. With a certificate it speaks TLS only.
    explicit RoomServer(std::function<double()> seconds, const std::optional<QSslConfiguration>& certificate = {});
    ~RoomServer() override;

    /// Port 0 takes any free one. False when the address is taken or not this machine's.
    bool Listen(const QHostAddress& address, std::uint16_t port);
    std::uint16_t Port() const;

    /// Ends what has run out. To be called at least once a second.
    void Update();

private:
    class Guest;

    void Welcome();

    realtime::Rooms rooms;
    realtime::UserKeys keys;
    QWebSocketServer door;
};
