#pragma once

#include "backend/accounts_socket.h"
#include "backend/response.h"
#include "clans/bad_words.h"
#include "clans/chat.h"
#include "clans/clan_creation.h"

class App;
enum class MemberAct;
namespace data {
struct GroupMember;
struct Membership;
} // namespace data

/// The player's clan and its chat, clans to join, and all actions on them.
///
/// The whole state is a `ClanPage`; each change is published as `ShownClans`. After every action, and whenever the
/// server reports a change, the lists are fetched again, so the state never depends on whether a request succeeded. The
/// server decides which actions are allowed.
class Clans {
public:
    /// The constructor does not use `app` yet.
    explicit Clans(App& app);

    const ClanPage& Page() const { return page; }

    /// Completes or refunds a clan that was paid for in an earlier run.
    void Start();

    /// Call when the player opens the clan screens. Without a clan, this fetches the player's groups again.
    void Open();
    /// Finds clans whose names start with `name`. If it is empty, offers suggestions, or the clans that the player has
    /// already seen in this run.
    void Search(const std::string& name);
    /// Fetches the members of the clan.
    void LookAt(const std::string& clanId);

    /// For closed clans, sends a join request.
    void Join(const std::string& clanId);
    /// If the player is the last member, dissolves the clan. The last captain cannot leave other members behind, and
    /// gets a message.
    void Leave();
    /// Creates a clan. Takes the price, and refunds it if the clan could not be created, in a later run if necessary.
    /// If the input is invalid, returns the faults and does nothing else.
    std::vector<NewClanError> Create(NewClan newClan);
    void Act(const std::string& userId, MemberAct act);
    /// The text appears when the server has confirmed it. Returns false if it is blank.
    bool Say(const std::string& text) { return chat.Say(text); }
    /// Deletes one of the player's own texts for everybody.
    void DeleteMessage(const std::string& messageId) { chat.DeleteMessage(messageId); }

    const BadWords& Words() const { return badWords; }

    /// Call every frame.
    void Update(double seconds);

    void Handle(const AccountsEvent& event);

private:
    /// The members of a clan.
    struct MemberList {
        std::string clanId; ///< empty without a clan
        std::vector<ClanMember>& members;
        RetryingFetch fetch;
    };

    void On(const Connected&);
    void On(const ChatJoined& joined);
    void On(const ChatRefused& refused);
    void On(const ChatEntry& message);
    void On(const ServerNotice& notice);

    void LoadGroups();
    void HandleGroupsFailure();
    void SetGroups(std::vector<data::Membership> groups);
    void Enter(const std::optional<Clan>& clan);
    void LoadClansToJoin();
    void SetClansToJoin(const std::vector<Group>& list, bool isSearch);
    void Remember(const Clan& clan);
    /// Returns null if the player has not seen this clan yet.
    Clan* FindKnown(const std::string& clanId);
    void Forget(const std::string& clanId);
    void LoadMembers(MemberList& memberList);
    void SetMembers(MemberList& memberList, const std::vector<data::GroupMember>& list);
    void LoadScores(MemberList& memberList, const std::vector<std::string>& userIds);

    void Begin();
    /// Call after every action, successful or not.
    void End(const Response<Done>& answer);
    void ShowMessage(const char* message);
    void Show();

    App& app;
    BadWords badWords;
    ClanPage page;
    ClanChat chat;
    ClanCreation creation;
    std::vector<Clan> knownClans;   ///< clans seen in this run
    std::vector<std::string> found; ///< ids of those that match the search
    bool hasSuggestions = false;
    RetryingFetch groups, clansToJoin;
    MemberList own{"", page.members, {}}, viewed{"", page.viewedMembers, {}};
    int acts = 0;            ///< number of actions in progress
    bool isOutdated = false; ///< the lists do not show the result of the last action yet
};
