#pragma once

#include "economy/market.h"

#include <QString>

/// The web page whose address this environment variable has. None for another address: it could open anything.
QString WebPage(const char* variable);

/// The game's pages in its store. A desktop has no store's app, and may know a page on the web for them.
MarketPages StorePages();

/// On the device, or in its browser where the store's app is missing.
void OpenStorePage(const std::string& page);
