#pragma once

#include <string>

/// The URL for a server given as "host" or "host:port". For hosts other than this machine, "http" and "ws" become
/// "https" and "wss".
std::string ServerUrl(const std::string& scheme, const std::string& server, int defaultPort);
