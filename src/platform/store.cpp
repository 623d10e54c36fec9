#include "platform/store.h"

#include <utility>

namespace {

constexpr const char* reason = "this device has no store";

} // namespace

void AppStore::Deliver()
{
    if (answers.empty())
        return;
    for (const auto& done : std::exchange(answers, {}))
        done(); // last, because it may send the next request
}

void NoStore::FindUnconsumed(Found done)
{
    answers.push_back([=] { done(reason, {}); });
}

void NoStore::Buy(std::string_view, Bought done)
{
    answers.push_back([=] { done(reason, {}); });
}

void NoStore::Consume(const Purchase&, Done done)
{
    answers.push_back([=] { done(reason); });
}
