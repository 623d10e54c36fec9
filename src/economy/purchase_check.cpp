#include "economy/purchase_check.h"

#include "platform/escape.h"
#include "platform/server_url.h"

void ValidatePurchase(Http& http, const std::string& server,
                      const std::vector<std::pair<std::string, std::string>>& values,
                      std::function<void(bool isGenuine)> answer)
{
    const std::string url = ServerUrl("http", server, 49153);
    http.Send({.method = "GET", .url = url + "/api/ValidateMyketPurchase?" + ToQuery(values)},
              [answer = std::move(answer)](const Http::Response& reply) {
                  answer(reply.status == 200 && reply.text.find("true") != std::string::npos);
              });
}
