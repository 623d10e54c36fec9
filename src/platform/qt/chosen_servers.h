#pragma once

#include "online/realtime/link.h"
#include "platform/servers.h"

#include <QString>

class Preferences;

struct ChosenServers {
    QString rooms;  ///< "host" or "host:port", or empty
    Servers others; ///< accounts are on the same one, unless another was named; without a url when there is none
};

/// What the command line says, or else the environment. Ends the program where the command line is wrong or asks for
/// help.
ChosenServers ReadChosenServers();

/// The way to a server's rooms. `folder` keeps the device's key.
std::unique_ptr<realtime::Link> LinkToServer(const QString& server, const QString& folder);

/// The way to the rooms that the accounts server names, at each opening anew; to `own` before it has named any.
std::unique_ptr<realtime::Link> LinkToNamedServer(const Preferences& preferences, const QString& folder,
                                                  std::unique_ptr<realtime::Link> own);
