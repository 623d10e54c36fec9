#pragma once

#include "accounts/server.h"
#include "room_server.h"

/// Lets a room server answer for an accounts server on the same port.
class AccountsPort {
public:
    /// Both have to outlive it, and `port` its visitors.
    AccountsPort(accounts::Server& server, RoomServer& port);
    AccountsPort(const AccountsPort&) = delete;

private:
    class Caller;

    accounts::Server& server;
    accounts::Socket last = 0;
};
