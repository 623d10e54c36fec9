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
    std::int64_t amount = 0; ///< of that day: the price may change
    std::int64_t since = 0;  ///< seconds since 1970
};

} // namespace data

/// Sells through Zarinpal: the player pays on a page in the browser, and comes back through the game's own link. What
/// he may have paid is remembered until it is consumed, or a day old without being paid. No build is sold so yet.
class Zarinpal final : public AppStore {
public:
    struct Settings {
        std::string server;                                            ///< "https://" and the host
        std::string merchantId;                                        ///< who is paid
        std::string returnLink;                                        ///< "korvane://success"
        std::function<std::int64_t(std::string_view productId)> price; ///< in rials
        std::function<void(const std::string& address)> open;          ///< in the browser
    };

    /// All have to outlive it. `http` is its own.
    Zarinpal(Settings settings, Http& http, Preferences& preferences, const Clock& clock);

    /// Answers when the player comes back.
    void Buy(std::string_view productId, Bought answer) override;
    void FindUnconsumed(Found answer) override;
    void Consume(const Purchase& purchase, Answer answer) override;
    void Deliver() override;

    /// The player is back from the browser, whether he has paid or not.
    void CheckBuySuccesfull();

private:
    using Payment = data::ZarinpalPayment;
    using Payments = std::map<std::string, Payment>; ///< by Zarinpal's name for them, the authority
    enum class State { Paid, Unpaid, Unknown };

    Payments Read() const;
    void Write(const Payments& payments);
    void TakeAuthority(const std::string& productId, const Http::Answer& reply);
    void Verify(const std::string& authority, const Payment& payment, std::function<void(State)> answer);
    void Verify(Payments left, std::vector<Purchase> paid, Found answer);
    std::int64_t Now() const;

    Settings settings;
    Http& http;
    Preferences& preferences;
    const Clock& clock;
    std::string asked; ///< the payment for which the player is away
    Bought back;       ///< waits for him
};
