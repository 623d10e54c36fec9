#pragma once

#include <string_view>

class App;

/// Asks the app store for a pack of the catalog. False while it is asked for another one. What comes of it is told as
/// the outcome of the transaction.
bool BuyPack(App& app, std::string_view key);
