#include "online/realtime/referee.h"

#include <limits>
#include <stdexcept>

namespace realtime {

Table::Table(Properties given, const MakeReferee& make) : properties(std::move(given))
{
    if (make)
        referee = make(properties);
}

Properties Table::ReadAs(const std::string& userId) const
{
    Properties known = properties;
    if (const auto own = secrets.find(userId); own != secrets.end())
        known.Merge(own->second);
    return known;
}

Properties Table::Write(const std::string& userId, const Properties& changes, double now, Refusals& refusals)
{
    Properties event;
    for (const Properties::Entry& written : changes) {
        const std::string& key = written.first;
        try {
            const std::string value = referee ? referee->Apply(userId, written, now) : written.second;
            const bool isSecret = referee && referee->IsSecret(key);
            (isSecret ? secrets[userId] : properties).Set(key, value);
            if (!isSecret)
                event.Set(key, value);
        } catch (const std::invalid_argument& refusal) {
            ++refusals[refusal.what()];
        }
    }
    return event;
}

Properties Table::Follow(double now)
{
    const Properties changes = referee ? referee->Follow(now) : Properties();
    properties.Merge(changes);
    return changes;
}

double Table::NextTime() const { return referee ? referee->NextTime() : std::numeric_limits<double>::infinity(); }

void Table::Arrive(const std::string& userId)
{
    if (referee)
        referee->Arrive(userId);
}

void Table::Leave(const std::string& userId, double now)
{
    if (referee)
        referee->Leave(userId, now);
}

} // namespace realtime
