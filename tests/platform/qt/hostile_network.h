#pragma once

#include <QObject>
#include <QTcpServer>

#include <deque>
#include <functional>
#include <memory>

class QTcpSocket;

/// A network connection between a device and a server that tests can disturb. Data stays in order.
class HostileNetwork : public QObject {
public:
    HostileNetwork(std::uint16_t serverPort, std::function<double()> seconds);
    ~HostileNetwork() override;

    /// The port for the device to connect to.
    std::uint16_t Port() const { return listener.serverPort(); }

    /// Closes all connections, like a lost network.
    void Cut();
    /// Delivers the data that is due.
    void Update();

    double delay = 0;               ///< Latency in seconds.
    bool isStalled = false;         ///< Delivers nothing, without closing the connection.
    bool hasStoppedReading = false; ///< The device does not read any more data from the server.

private:
    struct Connection;

    QTcpServer listener;
    std::uint16_t serverPort;
    std::function<double()> seconds;
    std::vector<std::unique_ptr<Connection>> connections;
};
