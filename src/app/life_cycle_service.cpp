#include "app/life_cycle_service.h"

#include "platform/preferences.h"

LifeCycleService::LifeCycleService(Preferences& preferences, std::string pauseKey)
    : preferences(preferences), pauseKey(std::move(pauseKey))
{
}

void LifeCycleService::PauseAction()
{
    preferences.Set(pauseKey, "1");
    onApplicationPause.Run();
}

void LifeCycleService::ResumeAction()
{
    if (preferences.Get(pauseKey) != "1")
        return;
    preferences.Set(pauseKey, "0");
    onApplicationResume.Run();
}

void LifeCycleService::QuitAction()
{
    PauseAction();
    preferences.Set(pauseKey, "0");
}
