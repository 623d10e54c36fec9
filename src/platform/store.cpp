#include "platform/store.h"

#include <utility>

void NoStore::FindUnconsumed(std::function<void(const std::string&, std::vector<Purchase>)> answer)
{
    waiting.push_back([=](const std::string& error) { answer(error, {}); });
}

void NoStore::Buy(std::string_view, std::function<void(const std::string&, Purchase)> answer)
{
    waiting.push_back([=](const std::string& error) { answer(error, {}); });
}

void NoStore::Consume(const Purchase&, Answer answer) { waiting.push_back(std::move(answer)); }

void NoStore::Deliver()
{
    for (const Answer& answer : std::exchange(waiting, {}))
        answer("this device has no store");
}
