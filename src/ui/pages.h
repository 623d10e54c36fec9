#pragma once

#include "economy/market.h"

#include <QString>

/// The URL in this environment variable. Returns an empty string for anything but a web page, because other URLs could
/// open arbitrary programs.
QString WebPage(const char* variable);

/// The game's pages in its store. The web page can be set for desktops, which have no store app.
MarketPages StorePages();

/// Opens the page in the store's app, or in the browser if the app is missing.
void OpenStorePage(const std::string& page);
