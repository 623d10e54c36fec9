#include "room_server.h"

#include <boost/asio/write.hpp>
#include <gtest/gtest.h>

using boost::asio::ip::tcp;
using namespace std::chrono_literals;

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
    boost::asio::io_context network;
    tcp::socket client(network);
    client.connect({boost::asio::ip::make_address("127.0.0.1"), server.Port()});
    boost::asio::write(client, boost::asio::buffer(std::string("GET / HTTP/1.1\r\n\r\n")));
    for (int i = 0; i < 500 && from == "nobody"; ++i)
        server.Serve(10ms);
    EXPECT_EQ(from, "");
}
