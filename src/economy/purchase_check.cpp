#include "economy/purchase_check.h"

#include "platform/escape.h"

#include <nlohmann/json.hpp>

void ValidatePurchase(Http& http, const std::string& server,
                      const std::vector<std::pair<std::string, std::string>>& values,
                      std::function<void(bool isGenuine)> answer)
{
    const std::string host = server.substr(0, server.rfind(':'));
    const char* scheme = host == "localhost" || host == "127.0.0.1" || host == "[::1]" ? "http://" : "https://";
    http.Send({.method = "GET", .url = scheme + server + "/api/ValidateMyketPurchase?" + ToQuery(values)},
              [answer = std::move(answer)](const Http::Response& reply) {
                  answer(reply.status == 200 && nlohmann::json::parse(reply.text, nullptr, false) == true);
              });
}
