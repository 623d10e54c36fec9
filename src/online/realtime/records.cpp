#include "online/realtime/records.h"

#include <algorithm>

namespace realtime {

Properties::Properties(std::initializer_list<Entry> entries)
{
    for (const auto& [key, value] : entries)
        Set(key, value);
}

const std::string* Properties::Find(std::string_view key) const
{
    const auto found = std::ranges::find(entries, key, &Entry::first);
    return found == entries.end() ? nullptr : &found->second;
}

void Properties::Set(std::string_view key, std::string_view value)
{
    const auto found = std::ranges::find(entries, key, &Entry::first);
    if (found == entries.end())
        entries.emplace_back(key, value);
    else
        found->second = value;
}

void Properties::Merge(const Properties& changes)
{
    for (const auto& [key, value] : changes)
        Set(key, value);
}

bool Properties::HasSpaceFor(const Entry& entry) const
{
    std::size_t size = entry.first.size() + entry.second.size();
    for (const auto& [key, value] : entries)
        if (key != entry.first)
            size += key.size() + value.size();
    return size <= maxTableSize && (entries.size() < maxKeys || Find(entry.first));
}

bool Properties::operator==(const Properties& other) const
{
    return size() == other.size() && std::ranges::all_of(entries, [&other](const Entry& entry) {
               const std::string* value = other.Find(entry.first);
               return value && *value == entry.second;
           });
}

const Player* Room::Find(int number) const
{
    const auto found = std::ranges::find(players, number, &Player::number);
    return found == players.end() ? nullptr : &*found;
}

std::string_view Name(DisconnectCause cause)
{
    switch (cause) {
    case DisconnectCause::DnsFailureOnConnect:
        return "DnsFailureOnConnect";
    case DisconnectCause::ConnectionRefused:
        return "ConnectionRefused";
    case DisconnectCause::AuthenticationFailed:
        return "AuthenticationFailed";
    case DisconnectCause::ClientTimeout:
        return "ClientTimeout";
    case DisconnectCause::ServerTimeout:
        return "ServerTimeout";
    case DisconnectCause::ConnectionLost:
        return "ConnectionLost";
    case DisconnectCause::DisconnectByServerLogic:
        return "DisconnectByServerLogic";
    case DisconnectCause::DisconnectByClientLogic:
        return "DisconnectByClientLogic";
    case DisconnectCause::ServerFull:
        return "ServerFull";
    case DisconnectCause::GameTooOld:
        return "GameTooOld";
    case DisconnectCause::ServerTooOld:
        return "ServerTooOld";
    }
    return "Unknown";
}

std::string Message(Refusal refusal)
{
    switch (refusal) {
    case Refusal::AlreadyInARoom:
        return "Already in a room";
    case Refusal::NameTaken:
        return "Room name already in use";
    case Refusal::NoMatch:
        return "No matching open room";
    case Refusal::NoRoom:
        return "Room not found";
    case Refusal::NoSeat:
        return "No seat reserved for this user";
    case Refusal::OfflineOnly:
        return "Joining a room by name works in offline mode only";
    case Refusal::OnlineOnly:
        return "Rejoining does not work in offline mode";
    case Refusal::Full:
        return "Too many rooms";
    }
    return "Unknown";
}

} // namespace realtime
