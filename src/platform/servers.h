#pragma once

#include <string>

struct AccountsServer {
    std::string url; ///< "https://host:port"
    std::string key; ///< It wants to see this one before a login.
};

/// Where the game is known to the second service of accounts.
struct PlayfabTitle {
    std::string id;  ///< none: it is left alone
    std::string url; ///< "https://host"
};

/// Where a game's services are.
struct Servers {
    AccountsServer accounts;
    PlayfabTitle playfab;
    bool keepSaveFile = false; ///< the accounts server has a copy of it
};
