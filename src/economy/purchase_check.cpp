#include "economy/purchase_check.h"

#include "platform/escape.h"
#include "platform/server_url.h"

#include <nlohmann/json.hpp>

void ValidatePurchase(Http& http, const std::string& server,
                      const std::vector<std::pair<std::string, std::string>>& values,
                      std::function<void(bool isGenuine)> answer)
{
    const std::string url = ServerUrl("http", server, 443);
    http.Send({.method = "GET", .url = url + "/api/ValidateMyketPurchase?" + ToQuery(values)},
              [answer = std::move(answer)](const Http::Response& reply) {
                  answer(reply.status == 200 && nlohmann::json::parse(reply.text, nullptr, false) == true);
              });
}
