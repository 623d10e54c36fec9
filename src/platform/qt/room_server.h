#pragma once

#include "online/realtime/link.h"

#include <QString>

/// The server of rooms that the player has chosen, as "host" or "host:port": by the option --server, else by
/// KORVANE_SERVER. Empty when there is none. Ends the program where the command line is wrong or asks for help.
QString ChosenRoomServer();

/// Where a server of this name listens. Whoever is not on this machine is talked to over TLS.
std::string RoomServerUrl(const QString& server);

/// The way to a server's rooms. `folder` keeps the device's key.
std::unique_ptr<realtime::Link> LinkToServer(const QString& server, const QString& folder);
