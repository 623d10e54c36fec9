#pragma once

#include "backend/procedures.h"
#include "platform/servers.h"

class App;

/// Lets the game follow what the people who run it say: the dollar's price, where the rooms are, which builds are too
/// old. What is absent or can't be read stays as it was.
void FollowTitleData(App& app, const TextMap& titleData);

/// Another accounts server that the title data name, if they do. Nobody moves there yet.
std::optional<AccountsServer> ReadAccountsServer(const TextMap& titleData);

/// Judges the build by the rules that were heard last, in this run or an earlier one.
void JudgeByKnownRules(App& app);
