#pragma once

#include <QString>

struct Device;
struct Servers;

/// Runs an accounts server in this process for a game without a server, with its data in `folder`. Changes `device` and
/// `servers` to use it. The server runs as long as a game made with `device` exists.
void RunLocalAccountsServer(const QString& folder, Device& device, Servers& servers);
