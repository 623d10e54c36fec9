#pragma once

#include "platform/hooks.h"

#include <string>

class Preferences;
class SaveStore;

/// Turns the device's notices of pause, return and end into actions of others.
/// A return counts only after a pause that was noted, be it in an earlier run that the device ended meanwhile.
class LifeCycleService {
public:
    /// `pauseKey`: the preference that is "1" from a pause to the return.
    LifeCycleService(Preferences& preferences, SaveStore& save, std::string pauseKey);

    Hooks<> onApplicationPause; ///< before a quit as well; what it puts into the save file is written after the last
    Hooks<> onApplicationResume;

    void PauseAction();
    void ResumeAction();
    void QuitAction();

private:
    Preferences& preferences;
    SaveStore& save;
    std::string pauseKey;
};
