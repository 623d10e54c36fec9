#pragma once

#include <string_view>

class App;

/// Buys a pack from the app store. Returns false if another purchase is in progress. The result is reported like that
/// of any transaction.
bool BuyPack(App& app, std::string_view key);
