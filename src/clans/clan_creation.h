#pragma once

#include "backend/response.h"
#include "clans/records.h"

#include <functional>

class App;
namespace data {
struct Membership;
} // namespace data

/// Creation of a clan that the player has paid for. A note in the save file remains until it is certain whether the
/// clan exists, possibly in a later run. If it does not, the price is refunded.
class ClanCreation {
public:
    /// `fetchGroups` must fetch the player's groups for `Settle`. The constructor does not use the arguments yet.
    ClanCreation(App& app, ClanPage& page, std::function<void()> fetchGroups)
        : app(app), page(page), fetchGroups(std::move(fetchGroups))
    {
    }

    bool IsOpen() const;
    /// Whether the request is in progress. A list of groups fetched now may not contain the new clan yet.
    bool IsRequestPending() const { return isRequestPending; }

    /// Takes the price and sends the request, if the player can pay.
    void Begin(const NewClan& newClan);
    /// Call with a list of groups that was fetched after the server had answered.
    void Settle(const std::vector<data::Membership>& groups);
    /// Call if the groups could not be fetched. Ends the player's wait; the clan is settled later.
    void Postpone();

private:
    void Pay(const std::string& note);
    void Return(const std::string& note);

    App& app;
    ClanPage& page;
    std::function<void()> fetchGroups;
    bool isRequestPending = false;
    ErrorCode refusal = ErrorCode::NoResponse; ///< of the last request
    std::string unanswered;                    ///< the note of a refunded clan, which may still be created
};
