#pragma once

#include "platform/http.h"

#include <utility>
#include <vector>

/// Asks a server whether a purchase is genuine. It is if the response contains "true", such as {"isGenuine": true}.
/// `server` is "host" or "host:port". `values` contain the proof of purchase: they are sent over TLS, except to this
/// device, and must not be logged. Not used yet.
void ValidatePurchase(Http& http, const std::string& server,
                      const std::vector<std::pair<std::string, std::string>>& values,
                      std::function<void(bool isGenuine)> answer);
