#include "accounts_port.h"

#include <boost/asio/co_spawn.hpp>
#include <boost/asio/post.hpp>
#include <boost/asio/use_awaitable.hpp>

namespace asio = boost::asio;
using asio::awaitable;
using namespace std::chrono_literals;

namespace {

accounts::Request Translate(const HttpRequest& request)
{
    return {request.method, request.path, request.authorization, request.body, request.from};
}

template <class Deed>
awaitable<std::invoke_result_t<Deed>> Result(Deed deed)
{
    co_return deed();
}

} // namespace

template <class Deed>
awaitable<std::invoke_result_t<Deed>> AccountsPort::Do(Deed deed)
{
    return asio::co_spawn(thread, Result(std::move(deed)), asio::use_awaitable);
}

/// Messages for one client.
struct AccountsPort::News {
    void Deliver(const std::string& text) { send ? send(text) : early.push_back(text); }

    std::function<void(const std::string&)> send;
    std::vector<std::string> early; ///< Messages that arrived before the WebSocket was open.
};

/// The WebSocket of a game, for notifications and chats.
class AccountsPort::Caller : public Visitor {
public:
    /// Returns null if the accounts server refuses the client.
    static awaitable<std::unique_ptr<Visitor>> Welcome(AccountsPort& desk, const HttpRequest& request)
    {
        const accounts::Socket number = ++desk.last;
        const auto news = std::make_shared<News>();
        // Not in the captures below, where GCC 12 would destroy `news` twice.
        const auto network = co_await asio::this_coro::executor;
        const auto tell = [news, network](const std::string& text) {
            asio::post(network, [news, text] { news->Deliver(text); });
        };
        const bool isWelcome = co_await desk.Do([&] { return desk.server.Enter(number, Translate(request), tell); });
        if (!isWelcome)
            co_return nullptr;
        co_return std::make_unique<Caller>(desk, number, news);
    }

    Caller(AccountsPort& desk, accounts::Socket number, std::shared_ptr<News> news)
        : Visitor({4096, 0, 25s}), desk(desk), number(number), news(std::move(news))
    {
    }

    ~Caller() override
    {
        news->send = [](const std::string&) {};
        asio::post(desk.thread, [&server = desk.server, number = number] { server.Leave(number); });
    }

    void Begin() override
    {
        news->send = send;
        for (const std::string& text : news->early)
            send(text);
    }

    awaitable<void> Handle(std::string_view text) override
    {
        isOver = !co_await desk.Do([&] { return desk.server.Handle(number, text); });
    }

    bool IsOver() const override { return isOver; }

private:
    AccountsPort& desk;
    accounts::Socket number;
    std::shared_ptr<News> news;
    bool isOver = false;
};

AccountsPort::AccountsPort(accounts::Server& server, RoomServer& port) : server(server), port(port)
{
    port.answer = [this](const HttpRequest& request) {
        return Do([this, &request] {
            const accounts::Response answer = this->server.Handle(Translate(request));
            return HttpResponse{unsigned(answer.status), answer.json.dump()};
        });
    };
    port.welcome = [this](const HttpRequest& request) { return Caller::Welcome(*this, request); };
}

AccountsPort::~AccountsPort()
{
    port.Close();
    thread.join();
}
