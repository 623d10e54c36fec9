#include "online/realtime/referee.h"

#include <limits>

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
    Properties news;
    for (const Properties::Entry& written : changes) {
        const bool isSecret = referee && referee->IsSecret(written.first);
        const std::string refusal = !isSecret && !properties.HasSpaceFor(written) ? "the table is full"
            : referee                                                             ? referee->Take(userId, written, now)
                                                                                  : "";
        if (!refusal.empty()) {
            ++refusals[refusal];
            continue;
        }
        (isSecret ? secrets[userId] : properties).Set(written.first, written.second);
        if (!isSecret)
            news.Set(written.first, written.second);
    }
    return news;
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
