#pragma once

#include "backend/procedures.h"
#include "platform/servers.h"

class App;

/// Applies title data: the exchange rate, the match server, which builds must be updated. Missing or invalid values
/// change nothing.
void ApplyTitleData(App& app, const TextMap& titleData);

/// The accounts server named by the title data, if any. Not used yet.
std::optional<AccountsServer> ReadAccountsServer(const TextMap& titleData);

/// Checks the build against the rules received last, in this run or an earlier one.
void CheckBuildBySavedRules(App& app);
