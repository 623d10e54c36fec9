#pragma once

#include "platform/hooks.h"

#include <string>

class Preferences;

/// Runs registered actions when the application is paused, resumed or closed. A resume only counts after a pause, which
/// may have happened in an earlier run that the device terminated.
class LifeCycleService {
public:
    /// `pauseKey`: the preference that is "1" while the application is paused.
    LifeCycleService(Preferences& preferences, std::string pauseKey);

    Hooks<> onApplicationPause; ///< also before quitting
    Hooks<> onApplicationResume;

    void PauseAction();
    void ResumeAction();
    void QuitAction();

private:
    Preferences& preferences;
    std::string pauseKey;
};
