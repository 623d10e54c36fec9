#pragma once

#include "platform/http.h"

#include <utility>
#include <vector>

/// Asks a server whether a purchase is genuine; without a clear answer it is not. `server` is "host:port". The values
/// prove the purchase: they go over TLS, unless the server is this device, and into no log. Nobody asks yet.
void ValidatePurchase(Http& http, const std::string& server,
                      const std::vector<std::pair<std::string, std::string>>& values,
                      std::function<void(bool isGenuine)> answer);
