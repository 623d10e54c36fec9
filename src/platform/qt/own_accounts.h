#pragma once

#include <QString>

struct Device;
struct Servers;

/// Gives a game without a server one of its own, in its process, which keeps everything in `folder`. It is there as
/// long as games that were made with the changed `device`.
void KeepOwnAccounts(const QString& folder, Device& device, Servers& servers);
