#pragma once

#include "platform/web_socket.h"

#include <QObject>

class QWebSocket;

/// Texts longer than a megabyte end the connection.
class QtWebSocket final : public WebSocket {
public:
    void Open(const std::string& url, const std::string& authorization = "") override;
    void Send(std::string_view text) override;
    void Close() override;

    std::vector<std::string> Receive() override;
    State Now() const override { return state; }

private:
    QObject sockets; ///< This one, and earlier ones that still send their last words.
    QWebSocket* socket = nullptr;
    State state = State::Lost;
    std::vector<std::string> arrived;
};
