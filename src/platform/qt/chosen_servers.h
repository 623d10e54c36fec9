#pragma once

#include "online/realtime/link.h"
#include "platform/servers.h"

#include <QString>

class Preferences;

struct ChosenServers {
    QString rooms;  ///< "host" or "host:port", or empty
    Servers others; ///< the accounts server defaults to `rooms`; its URL is empty if there is none
};

/// Reads the command line and, for missing options, environment variables. Exits on invalid options and on --help.
ChosenServers ReadChosenServers();

/// Connects to the rooms of a server. `folder` contains the device key.
std::unique_ptr<realtime::Link> LinkToServer(const QString& server, const QString& folder);

/// Connects to the room server named by the accounts server, which is looked up for each connection. Uses `own` until
/// one has been named.
std::unique_ptr<realtime::Link> LinkToNamedServer(const Preferences& preferences, const QString& folder,
                                                  std::unique_ptr<realtime::Link> own);
