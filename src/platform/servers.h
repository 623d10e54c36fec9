#pragma once

#include <string>

struct AccountsServer {
    std::string url; ///< "https://host:port"
    std::string key; ///< required to log in
};

/// The game's title on PlayFab, the secondary accounts service.
struct PlayfabTitle {
    std::string id;  ///< if empty, PlayFab is not used
    std::string url; ///< "https://host"
};

/// The servers that a game uses.
struct Servers {
    AccountsServer accounts;
    PlayfabTitle playfab;
    bool keepSaveFile = false; ///< store a copy of the save file on the accounts server
};
