#include "accounts_port.h"

#include <boost/asio/co_spawn.hpp>
#include <gmock/gmock.h>

TEST(AccountsPort, ProcessesOneRequestPerAddressAtATime)
{
    accounts::Database database(":memory:");
    accounts::Server server(database, accounts::RealEnvironment(), {});
    RoomServer rooms([] { return 0.; });
    const AccountsPort port(server, rooms);
    boost::asio::io_context network;
    std::vector<std::string> answered;
    const HttpRequest flood{.path = "/", .from = "198.51.100.7"}, other{.path = "/", .from = "198.51.100.8"},
        proxy{.path = "/"};
    for (const HttpRequest* request : {&flood, &flood, &flood, &other, &proxy, &proxy})
        boost::asio::co_spawn(network, rooms.handleRequest(*request),
                              [&answered, request](const std::exception_ptr&, const HttpResponse& response) {
                                  EXPECT_EQ(response.status, 404u);
                                  answered.push_back(request->from);
                              });
    network.run();
    EXPECT_THAT(answered, testing::ElementsAre(flood.from, other.from, "", "", flood.from, flood.from));
}
