#pragma once

#include "accounts/server.h"
#include "room_server.h"

#include <boost/asio/thread_pool.hpp>

/// Lets a room server answer for an accounts server on the same port. The accounts have a thread of their own, which
/// alone uses them, so a long answer holds up no shot.
class AccountsPort {
public:
    /// Both have to outlive it.
    AccountsPort(accounts::Server& server, RoomServer& port);
    AccountsPort(const AccountsPort&) = delete;
    /// Closes the port, and ends what is begun.
    ~AccountsPort();

private:
    class Caller;
    struct News;

    /// Comes back with the result to the thread that awaits it.
    template <class Deed>
    boost::asio::awaitable<std::invoke_result_t<Deed>> Do(Deed deed);

    accounts::Server& server;
    RoomServer& port;
    accounts::Socket last = 0;
    boost::asio::thread_pool thread{1};
};
