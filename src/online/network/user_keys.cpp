#include "online/network/user_keys.h"

#include "board/game_config.h"

namespace realtime {

bool UserKeys::Admit(const std::string& userId, std::string_view key)
{
    std::string hashed = hash(key);
    Owner& owner = owners[userId];
    if (owner.hash.empty())
        owner.hash = std::move(hashed);
    else if (owner.hash != hashed)
        return false;
    ++owner.visits;
    return true;
}

void UserKeys::Leave(const std::string& userId, double now)
{
    Owner& owner = owners.at(userId);
    --owner.visits;
    owner.leftAt = now;
}

void UserKeys::Update(double now)
{
    const double patience = owners.size() > earlyReleaseLimit ? GameConfig::LongestAbsence : memory;
    std::erase_if(owners, [=](const auto& entry) {
        const Owner& owner = entry.second;
        return owner.visits == 0 && now - owner.leftAt > patience;
    });
}

} // namespace realtime
