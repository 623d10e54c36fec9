#pragma once

#include "online/realtime/records.h"

#include <functional>
#include <map>
#include <memory>
#include <string>

namespace realtime {

/// Looks after one room: says which entries are true, and what follows from them. The room stores it and tells
/// everybody. Times are seconds of the room's clock.
class Referee {
public:
    /// For how long, in seconds, whoever was away can still learn a result.
    static constexpr double resultLifetime = 600;

    virtual ~Referee() = default;

    /// The player has taken a seat, or is back on it.
    virtual void Arrive(const std::string& userId) = 0;
    virtual void Leave(const std::string& userId, double now) = 0;

    /// Takes a player's entry over when it is true, and says it in the room's own words. Otherwise nothing changes, and
    /// it throws std::invalid_argument with the reason, one of a few.
    virtual std::string Take(const std::string& userId, const Properties::Entry& written, double now) = 0;

    /// Whether nobody but its writer may read the entry.
    virtual bool IsSecret(std::string_view key) const = 0;

    /// What the room itself has to write by now.
    virtual Properties Follow(double now) = 0;
    /// When that can next be something, though nothing happens in the room.
    virtual double NextTime() const = 0;
    /// Whether there is a result. Its room is then kept for `resultLifetime`.
    virtual bool HasResult() const = 0;
};

/// For a new room, or for one that held this table before.
using MakeReferee = std::function<std::unique_ptr<Referee>(const Properties& table)>;

/// How often which reason refused an entry.
using Refusals = std::map<std::string, int>;

/// A room's properties under the eyes of its referee. Without one, everybody may write everything.
class Table {
public:
    /// `properties` were a room's before.
    Table(Properties properties, const MakeReferee& make);

    /// What everybody may know.
    const Properties& Read() const { return properties; }
    /// With the player's own secrets.
    Properties ReadAs(const std::string& userId) const;
    /// Stores what is true, and returns what of it the others may know.
    Properties Write(const std::string& userId, const Properties& changes, double now, Refusals& refusals);
    /// Stores what follows by now, and returns it.
    Properties Follow(double now);
    double NextTime() const;
    bool HasResult() const { return referee && referee->HasResult(); }

    void Arrive(const std::string& userId);
    void Leave(const std::string& userId, double now);

private:
    Properties properties;
    /// By player. In the table, whoever fills it could measure them.
    std::map<std::string, Properties> secrets;
    std::unique_ptr<Referee> referee;
};

} // namespace realtime
