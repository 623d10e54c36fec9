#pragma once

#include "backend/answer.h"
#include "clans/records.h"

#include <functional>

class App;
namespace data {
struct Membership;
} // namespace data

/// A clan that the player has paid for. A note in the save file keeps the case open until the server tells whether
/// there is a clan, be it in a later run; if not, he has his coins back.
class Founding {
public:
    /// `look` lists the player's groups for `Settle`. All are only used later.
    Founding(App& app, ClanPage& page, std::function<void()> look) : app(app), page(page), look(std::move(look)) {}

    bool IsOpen() const;
    /// The server makes the clan: a list of groups that is asked for now may lack it.
    bool IsAsked() const { return isAsked; }

    /// Takes the price, if the player can pay it.
    void Begin(const ClanWish& wish);
    /// The groups were listed after the server had answered.
    void Settle(const std::vector<data::Membership>& groups);
    /// They could not be listed. Nobody has to wait for that.
    void Postpone();

private:
    void Pay(const std::string& note);
    void Return(const std::string& note);

    App& app;
    ClanPage& page;
    std::function<void()> look;
    bool isAsked = false;
    Reason refusal = Reason::NoAnswer; ///< of the last wish
    std::string unanswered;            ///< the note of one whose price was given back: the clan may still come
};
