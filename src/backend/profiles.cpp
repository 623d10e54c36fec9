#include "backend/profiles.h"

#include "app/save_store.h"
#include "backend/names.h"
#include "backend/operations.h"
#include "backend/profile.h"
#include "backend/session.h"

#include <spdlog/spdlog.h>

#include <set>

namespace {

constexpr const char* saveKey = "VexnorProfile";

} // namespace

Profiles::Profiles(Session& session, SaveStore& save)
    : session(session), save(save), own(ParseProfile(save.GetString(saveKey, ""))), hasOwn(save.HasKey(saveKey))
{
}

void Profiles::Save(PublicProfile profile)
{
    profile.id = profile.userName = "";
    const std::string text = ProfileText(profile);
    if (text == ProfileText(own))
        return;
    own = std::move(profile);
    hasOwn = true;
    settled.clear();
    save.SetString(saveKey, text);
}

const PublicProfile& Profiles::Of(const std::string& userId) const
{
    static const PublicProfile guest;
    const auto known = others.find(userId);
    return userId == session.UserId() ? own : known == others.end() ? guest : known->second.profile;
}

void Profiles::Fetch(const std::vector<std::string>& userIds, const std::function<void(bool)>& then)
{
    std::set<std::string> missing(userIds.begin(), userIds.end());
    std::erase_if(missing, [this](const std::string& id) {
        const auto known = others.find(id);
        return id == session.UserId() || (known != others.end() && now - known->second.fetched < freshFor);
    });
    if (missing.empty())
        return then(true);
    FetchUsers(session, {missing.begin(), missing.end()}, [this, then](const auto& users) {
        for (const data::User& user : users.value.value_or(std::vector<data::User>()))
            others[user.id] = {ParseProfile(user.avatarUrl), now};
        then(bool(users));
    });
}

void Profiles::Update(double seconds)
{
    now += seconds;
    if (retry.TryStart(seconds, hasOwn && settled != session.Token() && !session.Token().empty()))
        Compare();
}

std::string Profiles::OwnText() const
{
    PublicProfile whole = own;
    whole.id = whole.userName = session.UserId();
    return ProfileText(whole);
}

void Profiles::Compare()
{
    FetchAccount(session, [this](const Response<data::User>& account) {
        if (account && account->avatarUrl != OwnText())
            return Send(true);
        retry.Finish(bool(account));
        if (account)
            settled = session.Token();
    });
}

void Profiles::Send(bool withUserName)
{
    const std::string text = OwnText();
    AccountChange change{{}, own.displayName, text};
    if (withUserName)
        change.username = PrefixGameId(session.UserId());
    ChangeAccount(session, change, [this, text, withUserName](const Response<Done>& done) {
        const bool isRefused = !done && done.failure.reason == ErrorCode::Invalid;
        if (isRefused && withUserName) // another user has taken this name; save the rest without it
            return Send(false);
        if (!done)
            spdlog::warn("Nakama Save Failed: {}", done.failure.message);
        const bool isOver = done || isRefused;
        retry.Finish(isOver);
        if (isOver && text == OwnText())
            settled = session.Token();
    });
}
