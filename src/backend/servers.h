#pragma once

#include <string>

struct AccountsServer {
    std::string url; ///< "https://host:port"
    std::string key; ///< It wants to see this one before a login.
};

/// Where a game's services are.
struct Servers {
    AccountsServer accounts;
};
