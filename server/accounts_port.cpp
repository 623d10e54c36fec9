#include "accounts_port.h"

#include <boost/asio/co_spawn.hpp>
#include <boost/asio/post.hpp>
#include <boost/asio/redirect_error.hpp>
#include <boost/asio/use_awaitable.hpp>

namespace asio = boost::asio;
using asio::awaitable;
using namespace std::chrono_literals;

namespace {

accounts::Request Translate(const HttpRequest& request)
{
    return {request.method, request.path, request.authorization, request.body, request.from};
}

template <class Function>
awaitable<std::invoke_result_t<Function>> Result(Function function)
{
    co_return function();
}

} // namespace

template <class Function>
awaitable<std::invoke_result_t<Function>> AccountsPort::Do(const std::string& address, Function function)
{
    if (!address.empty()) {
        const auto [own, isFirst] =
            busy.try_emplace(address, co_await asio::this_coro::executor, asio::steady_timer::time_point::max());
        boost::system::error_code ended;
        if (!isFirst)
            co_await own->second.async_wait(asio::redirect_error(asio::use_awaitable, ended));
    }
    struct Turn {
        /// Wakes the next request of the address, if any.
        ~Turn()
        {
            if (const auto own = busy.find(address); own != busy.end() && own->second.cancel_one() == 0)
                busy.erase(own);
        }

        decltype(AccountsPort::busy)& busy;
        const std::string& address;
    };
    const Turn turn{busy, address};
    if (isClosing) // many requests can be waiting
        throw boost::system::system_error(asio::error::operation_aborted);
    co_return co_await asio::co_spawn(thread, Result(std::move(function)), asio::use_awaitable);
}

/// Messages for one client.
struct AccountsPort::Outbox {
    void Deliver(const std::string& text) { send ? send(text) : early.push_back(text); }

    std::function<void(const std::string&)> send;
    std::vector<std::string> early; ///< Messages that arrived before the WebSocket was open.
};

/// The WebSocket of a game, for notifications and chats.
class AccountsPort::GameSocket : public WebSocketHandler {
public:
    /// Returns null if the accounts server refuses the client.
    static awaitable<std::unique_ptr<WebSocketHandler>> Accept(AccountsPort& owner, const HttpRequest& request)
    {
        const accounts::Socket number = ++owner.last;
        const auto outbox = std::make_shared<Outbox>();
        // Not in the captures below, where GCC 12 would destroy `outbox` twice.
        const auto network = co_await asio::this_coro::executor;
        const auto deliver = [outbox, network](const std::string& text) {
            asio::post(network, [outbox, text] { outbox->Deliver(text); });
        };
        const bool isAccepted =
            co_await owner.Do(request.from, [&] { return owner.server.Enter(number, Translate(request), deliver); });
        if (!isAccepted)
            co_return nullptr;
        co_return std::make_unique<GameSocket>(owner, request.from, number, outbox);
    }

    GameSocket(AccountsPort& owner, std::string address, accounts::Socket number, std::shared_ptr<Outbox> outbox)
        : WebSocketHandler({4096, 0, 25s}),
          owner(owner),
          address(std::move(address)),
          number(number),
          outbox(std::move(outbox))
    {
    }

    ~GameSocket() override
    {
        outbox->send = [](const std::string&) {};
        asio::post(owner.thread, [&server = owner.server, number = number] { server.Leave(number); });
    }

    void Begin() override
    {
        outbox->send = send;
        for (const std::string& text : outbox->early)
            send(text);
    }

    awaitable<void> Handle(std::string_view text) override
    {
        isOver = !co_await owner.Do(address, [&] { return owner.server.Handle(number, text); });
    }

    bool IsOver() const override { return isOver; }

private:
    AccountsPort& owner;
    std::string address;
    accounts::Socket number;
    std::shared_ptr<Outbox> outbox;
    bool isOver = false;
};

AccountsPort::AccountsPort(accounts::Server& server, RoomServer& port) : server(server), port(port)
{
    port.handleRequest = [this](const HttpRequest& request) {
        return Do(request.from, [this, &request] {
            const accounts::Response answer = this->server.Handle(Translate(request));
            return HttpResponse{unsigned(answer.status), answer.json.dump()};
        });
    };
    port.acceptWebSocket = [this](const HttpRequest& request) { return GameSocket::Accept(*this, request); };
}

AccountsPort::~AccountsPort()
{
    isClosing = true;
    port.Close();
    thread.join();
}
