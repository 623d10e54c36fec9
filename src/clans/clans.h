#pragma once

#include "backend/answer.h"
#include "backend/news_socket.h"
#include "clans/bad_words.h"
#include "clans/chat.h"
#include "clans/founding.h"

class App;
enum class MemberAct;
namespace data {
struct GroupMember;
struct Membership;
} // namespace data

/// The player's clan and its chat, the clans that he could join, and all that he does there.
///
/// What is known is one plain value; each change of it is told as `ShownClans`. After each act, and whenever the server
/// tells of a change, the lists are read again: nothing is believed for having been asked. The server judges who may
/// do what.
class Clans {
public:
    /// `app` is only used later.
    explicit Clans(App& app);

    const ClanPage& Page() const { return page; }

    /// Settles what an earlier run has paid for.
    void Start();

    /// The player comes to look. Without a clan, his groups are read again.
    void Open();
    /// For clans whose names begin like this. Without a name, those that the player has met in this run; suggestions,
    /// at first.
    void Search(const std::string& name);
    /// Lists the clan's members.
    void LookAt(const std::string& clanId);

    /// A closed clan is only asked.
    void Join(const std::string& clanId);
    /// The last member dissolves the clan. The last captain can't leave the others, and is told so.
    void Leave();
    /// Takes the price, and gives it back when there is no clan afterwards, be it in a later run. Nothing happens when
    /// there are faults.
    std::vector<WishFault> Found(ClanWish wish);
    void Act(const std::string& userId, MemberAct act);
    /// The text shows when the server returns it. False for a blank one.
    bool Say(const std::string& text) { return chat.Say(text); }
    /// Takes a text of the player's own out of the chat, for everybody.
    void TakeBack(const std::string& messageId) { chat.TakeBack(messageId); }

    const BadWords& Words() const { return badWords; }

    /// To be called every frame.
    void Update(double seconds);

    void Hear(const News& news);

private:
    /// The members of a clan.
    struct Crew {
        std::string clanId; ///< empty without one
        std::vector<ClanMember>& members;
        Errand errand;
    };

    void Take(const Connected&);
    void Take(const ChatJoined& joined);
    void Take(const ChatRefused& refused);
    void Take(const ChatEntry& message);
    void Take(const ServerNotice& notice);

    void LoadGroups();
    void MissGroups();
    void TakeGroups(const std::vector<data::Membership>& groups);
    void Enter(const std::optional<Clan>& clan);
    void LoadOffers();
    void TakeOffers(const std::vector<Group>& list, bool isSought);
    void Meet(const Clan& clan);
    /// Null when the player has not met it.
    Clan* Known(const std::string& clanId);
    void Forget(const std::string& clanId);
    void LoadCrew(Crew& crew);
    void TakeCrew(Crew& crew, const std::vector<data::GroupMember>& list);
    void LoadScores(Crew& crew, const std::vector<std::string>& userIds);

    void Begin();
    /// After an act, whatever came of it.
    void End(const Answer<Done>& answer);
    void Tell(const char* message);
    void Show();

    App& app;
    BadWords badWords;
    ClanPage page;
    ClanChat chat;
    Founding founding;
    std::vector<Clan> met;          ///< in this run
    std::vector<std::string> found; ///< those among them whose names begin as sought
    bool hasSuggestions = false;
    Errand groups, offers;
    Crew own{"", page.members, {}}, seen{"", page.seen, {}};
    int acts = 0; ///< on their way
};
