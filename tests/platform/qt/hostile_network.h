#pragma once

#include <QObject>
#include <QTcpServer>

#include <deque>
#include <functional>
#include <memory>

class QTcpSocket;

/// A device's way to a server through a network that a test makes worse. What it carries stays in order.
class HostileNetwork : public QObject {
public:
    HostileNetwork(std::uint16_t serverPort, std::function<double()> seconds);
    ~HostileNetwork() override;

    /// Where the device has to connect to.
    std::uint16_t Port() const { return entrance.serverPort(); }

    /// Ends every connection at once, as a lost network does.
    void Cut();
    /// Carries on what is due.
    void Update();

    double delay = 0;       ///< Seconds from one end to the other.
    bool isStalled = false; ///< Nothing comes through, and nobody is told.
    bool isDeaf = false;    ///< The device takes nothing more from the server.

private:
    struct Pipe;

    QTcpServer entrance;
    std::uint16_t serverPort;
    std::function<double()> seconds;
    std::vector<std::unique_ptr<Pipe>> pipes;
};
