#include "accounts_port.h"

using namespace std::chrono_literals;

namespace {

accounts::Request Translate(const HttpRequest& request)
{
    return {request.method, request.path, request.authorization, request.body, request.from};
}

} // namespace

/// A game that listens to news, and chats.
class AccountsPort::Caller : public Visitor {
public:
    Caller(accounts::Server& server, accounts::Socket number, const HttpRequest& request)
        : Visitor({4096, 0, 25s}),
          server(server),
          number(number),
          isWelcome(server.Enter(number, Translate(request), [this](const std::string& text) { Tell(text); }))
    {
    }

    ~Caller() override
    {
        if (isWelcome)
            server.Leave(number);
    }

    void Begin() override
    {
        hasBegun = true;
        for (const std::string& text : early)
            send(text);
    }

    void Take(std::string_view text) override { isOver = isOver || !server.Hear(number, text); }
    bool IsOver() const override { return isOver; }
    bool IsWelcome() const { return isWelcome; }

private:
    void Tell(const std::string& text) { hasBegun ? send(text) : early.push_back(text); }

    accounts::Server& server;
    accounts::Socket number;
    std::vector<std::string> early; ///< What came up while the WebSocket was being opened.
    bool hasBegun = false;
    bool isOver = false;
    bool isWelcome;
};

AccountsPort::AccountsPort(accounts::Server& server, RoomServer& port) : server(server)
{
    port.answer = [this](const HttpRequest& request) {
        const accounts::Answer answer = this->server.Take(Translate(request));
        return HttpAnswer{unsigned(answer.status), answer.json.dump()};
    };
    port.welcome = [this](const HttpRequest& request) -> std::unique_ptr<Visitor> {
        auto caller = std::make_unique<Caller>(this->server, ++last, request);
        return caller->IsWelcome() ? std::move(caller) : nullptr;
    };
}
