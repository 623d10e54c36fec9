#pragma once

#include "online/realtime/records.h"

#include <functional>
#include <map>
#include <memory>
#include <string>

namespace realtime {

/// Enforces the rules of a room: decides which property changes are allowed, and adds their consequences. The room
/// stores the properties and notifies the players. Times are in seconds on the room's clock.
class Referee {
public:
    /// Seconds for which a result is kept for players who were away.
    static constexpr double resultLifetime = 600;

    virtual ~Referee() = default;

    /// The player has joined or returned.
    virtual void Arrive(const std::string& userId) = 0;
    virtual void Leave(const std::string& userId, double now) = 0;

    /// Applies an entry written by a player, and returns the value to store, in the room's own format. If the entry is
    /// not allowed, changes nothing and throws std::invalid_argument with the reason. There are only a few different
    /// reasons.
    virtual std::string Apply(const std::string& userId, const Properties::Entry& written, double now) = 0;

    /// Whether only the player who wrote the value may see it.
    virtual bool IsSecret(std::string_view key) const = 0;

    /// Returns the changes that the room itself has to make by now.
    virtual Properties Follow(double now) = 0;
    /// The next time at which `Follow` can have changes without player input.
    virtual double NextTime() const = 0;
    /// Whether the match has a result. The room is then kept for `resultLifetime`.
    virtual bool HasResult() const = 0;
};

/// Creates a referee for a new room, or for one that had these properties before.
using MakeReferee = std::function<std::unique_ptr<Referee>(const Properties& table)>;

/// Number of rejected changes by reason.
using Refusals = std::map<std::string, int>;

/// The properties of a room, protected by its referee. Without a referee, every player can change everything.
class Table {
public:
    /// `properties` are the initial values, for a room that existed before.
    Table(Properties properties, const MakeReferee& make);

    /// The public properties.
    const Properties& Read() const { return properties; }
    /// The public properties and the player's own secrets.
    Properties ReadAs(const std::string& userId) const;
    /// Stores the changes that are allowed, and returns those that the other players may see.
    Properties Write(const std::string& userId, const Properties& changes, double now, Refusals& refusals);
    /// Applies the referee's changes that are due, and returns them.
    Properties Follow(double now);
    double NextTime() const;
    bool HasResult() const { return referee && referee->HasResult(); }

    void Arrive(const std::string& userId);
    void Leave(const std::string& userId, double now);

private:
    Properties properties;
    /// By user id. Kept apart from the public properties: otherwise, other players could determine their size by
    /// filling the table.
    std::map<std::string, Properties> secrets;
    std::unique_ptr<Referee> referee;
};

} // namespace realtime
