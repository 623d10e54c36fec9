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
    : session(session),
      save(save),
      own(ParseVexnorProfileData(save.GetString(saveKey, ""))),
      hasOwn(save.HasKey(saveKey))
{
}

void Profiles::Save(VexnorProfileData profile)
{
    profile.id = profile.userName = "";
    const std::string text = ProfileText(profile);
    if (text == ProfileText(own))
        return;
    own = std::move(profile);
    hasOwn = isOwed = true;
    save.SetString(saveKey, text);
}

const VexnorProfileData& Profiles::Of(const std::string& userId) const
{
    static const VexnorProfileData guest;
    const auto known = others.find(userId);
    return userId == session.UserId() ? own : known == others.end() ? guest : known->second;
}

void Profiles::Fetch(const std::vector<std::string>& userIds, const std::function<void(bool)>& then)
{
    std::set<std::string> missing(userIds.begin(), userIds.end());
    std::erase_if(missing, [this](const std::string& id) { return others.contains(id) || id == session.UserId(); });
    if (missing.empty())
        return then(true);
    FetchUsers(session, {missing.begin(), missing.end()}, [this, then](const auto& users) {
        for (const data::NakamaUser& user : users.value.value_or(std::vector<data::NakamaUser>()))
            others[user.id] = ParseVexnorProfileData(user.avatarUrl);
        then(bool(users));
    });
}

void Profiles::Update(double seconds)
{
    retry.Pass(seconds);
    if (!hasOwn || isAsking || !retry.IsDue() || session.Token().empty())
        return;
    if (compared != session.Token())
        Compare();
    else if (isOwed)
        Send(true);
}

std::string Profiles::OwnText() const
{
    VexnorProfileData whole = own;
    whole.id = whole.userName = session.UserId();
    return ProfileText(whole);
}

void Profiles::Compare()
{
    isAsking = true;
    FetchAccount(session, [this](const Answer<data::NakamaUser>& account) {
        isAsking = false;
        if (!account)
            return retry.Fail();
        retry = {};
        compared = session.Token();
        isOwed = account->avatarUrl != OwnText();
    });
}

void Profiles::Send(bool withUserName)
{
    isAsking = true;
    const std::string text = OwnText();
    AccountChange change{{}, own.displayName, text};
    if (withUserName)
        change.username = PrefixGameId(session.UserId());
    ChangeAccount(session, change, [this, text, withUserName](const Answer<Done>& done) {
        isAsking = false;
        if (done) {
            retry = {};
            isOwed = text != OwnText();
        } else if (done.failure.reason != Reason::Invalid) {
            spdlog::warn("Nakama Save Failed: {}", done.failure.message);
            retry.Fail();
        } else if (withUserName) { // anybody can take the name first
            Send(false);
        } else {
            spdlog::error("Nakama Save Failed: {}", done.failure.message);
            isOwed = false;
        }
    });
}
