#pragma once

#include "accounts/server.h"
#include "room_server.h"

#include <boost/asio/thread_pool.hpp>

/// Serves an accounts server on the port of a match server. The accounts server runs on a separate thread, so that a
/// slow request does not delay any match.
class AccountsPort {
public:
    /// Both must outlive this object.
    AccountsPort(accounts::Server& server, RoomServer& port);
    AccountsPort(const AccountsPort&) = delete;
    /// Closes the port and finishes all requests.
    ~AccountsPort();

private:
    class GameSocket;
    struct Outbox;

    /// Runs `function` on the accounts thread, and continues with the result on the calling thread.
    template <class Function>
    boost::asio::awaitable<std::invoke_result_t<Function>> Do(Function function);

    accounts::Server& server;
    RoomServer& port;
    accounts::Socket last = 0;
    boost::asio::thread_pool thread{1};
};
