#include "room_server.h"

#include <boost/asio/post.hpp>
#include <boost/asio/use_awaitable.hpp>
#include <boost/asio/write.hpp>
#include <gtest/gtest.h>

using boost::asio::ip::tcp;
using namespace std::chrono_literals;

namespace {

/// A client that has sent a request.
struct Client {
    explicit Client(const RoomServer& server)
    {
        socket.connect({boost::asio::ip::make_address("127.0.0.1"), server.Port()});
        boost::asio::write(socket, boost::asio::buffer(std::string("GET / HTTP/1.1\r\n\r\n")));
    }

    boost::asio::io_context network;
    tcp::socket socket{network};
};

} // namespace

/// A reverse proxy on the same machine must not be limited like a single player.
TEST(RoomServer, RecognisesIpv4ClientsFromThisMachine)
{
    RoomServer server([] { return 0.; });
    std::string from = "nobody";
    server.handleRequest = [&from](const HttpRequest& request) -> boost::asio::awaitable<HttpResponse> {
        from = request.from;
        co_return HttpResponse{200, "{}"};
    };
    try {
        server.Listen("::", 0);
    } catch (const std::exception& error) {
        GTEST_SKIP() << "no IPv6: " << error.what();
    }
    const Client client(server);
    for (int i = 0; i < 500 && from == "nobody"; ++i)
        server.Serve(10ms);
    EXPECT_EQ(from, "");
}

/// Turns must also end on time while there are always more messages to process.
TEST(RoomServer, ReturnsOnTimeWhenOverloaded)
{
    RoomServer server([] { return 0.; });
    bool hasBegun = false, hasEnded = false;
    server.handleRequest = [&](const HttpRequest&) -> boost::asio::awaitable<HttpResponse> {
        hasBegun = true;
        using Clock = std::chrono::steady_clock;
        for (const auto end = Clock::now() + 1s; Clock::now() < end;)
            co_await boost::asio::post(boost::asio::use_awaitable);
        hasEnded = true;
        co_return HttpResponse{200, "{}"};
    };
    server.Listen("127.0.0.1", 0);
    const Client client(server);
    for (int i = 0; i < 500 && !hasBegun; ++i)
        server.Serve(10ms);
    EXPECT_TRUE(hasBegun && !hasEnded);
}
