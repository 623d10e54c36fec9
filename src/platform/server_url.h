#pragma once

#include <string>

/// Where a server listens that is known as "host" or "host:port". With whoever is not on this machine, "http" and "ws"
/// become "https" and "wss".
std::string ServerUrl(const std::string& scheme, const std::string& server, int defaultPort);
