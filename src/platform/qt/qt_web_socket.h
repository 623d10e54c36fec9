#pragma once

#include "platform/web_socket.h"

#include <QObject>

class QWebSocket;

/// A text message longer than a megabyte closes the connection.
class QtWebSocket final : public WebSocket {
public:
    void Open(const std::string& url, const std::string& authorization = "") override;
    void Send(std::string_view text) override;
    void Close() override;

    std::vector<std::string> Receive() override;
    State Now() const override { return state; }

private:
    QObject sockets; ///< The current socket, and closed ones that are still sending.
    QWebSocket* socket = nullptr;
    State state = State::Lost;
    std::vector<std::string> arrived;
};
