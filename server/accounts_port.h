#pragma once

#include "accounts/server.h"
#include "room_server.h"

#include <boost/asio/steady_timer.hpp>
#include <boost/asio/thread_pool.hpp>

/// Serves an accounts server on the port of a match server. The accounts server runs on a separate thread, so that a
/// slow request does not delay any match. Requests from one address are processed one after the other, so that a flood
/// from there only delays itself.
class AccountsPort {
public:
    /// Both must outlive this object.
    AccountsPort(accounts::Server& server, RoomServer& port);
    AccountsPort(const AccountsPort&) = delete;
    /// Closes the port, and finishes the requests that are being processed.
    ~AccountsPort();

private:
    class GameSocket;
    struct Outbox;

    /// Runs `function` on the accounts thread when it is the address's turn, and continues with the result on the
    /// calling thread. `address` is empty for this machine, and must otherwise be valid until the end.
    template <class Function>
    boost::asio::awaitable<std::invoke_result_t<Function>> Do(const std::string& address, Function function);

    accounts::Server& server;
    RoomServer& port;
    accounts::Socket last = 0;
    /// The addresses with a request in progress. Further requests wait for the timer, which never expires.
    std::unordered_map<std::string, boost::asio::steady_timer> busy;
    bool isClosing = false;
    boost::asio::thread_pool thread{1};
};
