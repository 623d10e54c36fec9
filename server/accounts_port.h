#pragma once

#include "accounts/server.h"
#include "room_server.h"

/// Lets a room server answer for an accounts server on the same port. The accounts have a thread of their own, which
/// alone uses them, so a long answer holds up no shot.
class AccountsPort {
public:
    /// Both have to outlive it. So may the port's visitors, who then hear nothing more.
    AccountsPort(accounts::Server& server, RoomServer& port);
    AccountsPort(const AccountsPort&) = delete;
    /// Ends what is begun.
    ~AccountsPort();

private:
    class Caller;
    struct Desk;
    struct News;

    std::shared_ptr<Desk> desk;
    accounts::Socket last = 0;
};
