#pragma once

#include "platform/http.h"
#include "platform/store.h"

#include <chrono>
#include <cstdint>
#include <map>

class Clock;
class Preferences;

namespace data {

struct ZarinpalPayment {
    std::string productId;
    std::int64_t amount = 0; ///< at the time of purchase, because prices can change
    std::int64_t since = 0;  ///< in seconds since 1970
};

} // namespace data

/// Sells through Zarinpal. The player pays on a web page and returns through a link that opens the game. Payments are
/// remembered until they are consumed, or for a day if they remain unpaid. Not used by any build yet.
class Zarinpal final : public AppStore {
public:
    struct Settings {
        std::string server;                                            ///< "https://" and the host
        std::string merchantId;                                        ///< the recipient of payments
        std::string returnLink;                                        ///< "korvane://success"
        std::function<std::int64_t(std::string_view productId)> price; ///< price in rials
        std::function<void(const std::string& address)> open;          ///< opens a URL in the browser
    };

    /// All arguments must outlive this object. `http` must not be shared.
    Zarinpal(Settings settings, Http& http, Preferences& preferences, const Clock& clock);

    /// Answers when the player returns to the game.
    void Buy(std::string_view productId, Bought answer) override;
    void FindUnconsumed(Found answer) override;
    void Consume(const Purchase& purchase, Done answer) override;
    void Deliver() override;

    /// Call when the player returns from the browser, whether the payment was made or not.
    void CheckPayment();

private:
    using Payment = data::ZarinpalPayment;
    using Payments = std::map<std::string, Payment>; ///< by authority, Zarinpal's id of a payment
    enum class State { Paid, Unpaid, Unknown };

    Payments Read() const;
    void Write(const Payments& payments);
    void TakeAuthority(const std::string& productId, const Http::Response& reply);
    void Verify(const std::string& authority, const Payment& payment, std::function<void(State)> answer);
    void Verify(Payments left, std::vector<Purchase> paid, Found answer);
    std::int64_t Now() const;

    Settings settings;
    Http& http;
    Preferences& preferences;
    const Clock& clock;
    std::string asked; ///< authority of the payment in progress
    Bought back;       ///< called when the player returns
};
