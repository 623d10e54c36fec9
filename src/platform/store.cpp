#include "platform/store.h"

#include <utility>

namespace {

constexpr const char* reason = "this device has no store";

} // namespace

void AppStore::Deliver()
{
    if (answers.empty())
        return;
    for (const auto& answer : std::exchange(answers, {}))
        answer(); // last, because it may send the next request
}

void NoStore::FindUnconsumed(Found answer)
{
    answers.push_back([=] { answer(reason, {}); });
}

void NoStore::Buy(std::string_view, Bought answer)
{
    answers.push_back([=] { answer(reason, {}); });
}

void NoStore::Consume(const Purchase&, Answer answer)
{
    answers.push_back([=] { answer(reason); });
}
