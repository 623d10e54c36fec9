#include "platform/headless.h"

#include <algorithm>

std::optional<std::string> MemoryPreferences::Get(std::string_view key) const
{
    const auto found = values.find(key);
    return found == values.end() ? std::nullopt : std::optional(found->second);
}

void MemoryPreferences::Set(const std::map<std::string, std::string>& changes)
{
    for (const auto& [key, value] : changes)
        values.insert_or_assign(key, value);
}

void MemoryPreferences::Remove(std::string_view key)
{
    if (const auto found = values.find(key); found != values.end())
        values.erase(found);
}

void SilentSound::PlaySound(std::string_view name) { asked.push_back("play " + std::string(name)); }

void SilentSound::StopPlaying(std::string_view name) { asked.push_back("stop " + std::string(name)); }

void PlainTexts::Select(std::string_view code)
{
    if (std::ranges::count(Languages(), code))
        language = code;
}

std::string PlainTexts::Get(std::string_view table, std::string_view id) const
{
    const auto found = words.find({std::string(table), std::string(id)});
    return found == words.end() ? std::string(id) : found->second;
}

std::string PendingNotifications::Schedule(std::chrono::local_seconds time, const Notice& notice)
{
    pending.push_back({std::to_string(++last), time, {}, false, notice});
    return pending.back().id;
}

std::string PendingNotifications::Schedule(std::chrono::seconds delay, bool repeats, const Notice& notice)
{
    pending.push_back({std::to_string(++last), {}, delay, repeats, notice});
    return pending.back().id;
}

void PendingNotifications::Cancel(std::string_view id)
{
    std::erase_if(pending, [&](const Pending& one) { return one.id == id; });
}

void ManualNetwork::Head(std::string_view url, std::chrono::seconds limit, Done done)
{
    pending.push_back({std::string(url), limit, std::move(done)});
}

void ManualNetwork::Reply(const std::string& error)
{
    const Done done = std::move(pending.at(0).done);
    pending.erase(pending.begin());
    done(error); // last, because it may send the next request
}

void ManualHttp::Reply(int status, const std::string& text)
{
    const Done done = std::move(pending.at(0).done);
    pending.erase(pending.begin());
    done({status, text}); // last, because it may send the next request
}

void ManualSocket::Open(const std::string& url, const std::string& authorization)
{
    this->url = url;
    this->authorization = authorization;
    state = State::Connecting;
}

void ManualSocket::Send(std::string_view text)
{
    if (state == State::Open)
        sent.emplace_back(text);
}
