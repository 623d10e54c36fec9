#pragma once

#include <functional>
#include <string>
#include <vector>

class Navigator;
class Sound;

/// One step of an effect on the screen. An effect plays its steps in order, each for its duration, and may stop them.
/// The screens have no such effects yet: theirs stand in QML.
struct Feedback {
    std::function<void()> act;
    std::function<void()> stop = [] {};
    float duration = .5f; ///< in seconds
    bool isActive = true; ///< else it is passed over, but stopped all the same

    void Play() const
    {
        if (isActive)
            act();
    }
};

/// What a screen can show and hide.
class UiContainer {
public:
    virtual ~UiContainer() = default;
    virtual void Show() = 0;
    virtual void Hide() = 0;
    virtual void InstantHide() = 0;
};

/// A jointed figure that plays one animation after another, each known by its name.
class UiSkeleton {
public:
    virtual ~UiSkeleton() = default;
    virtual bool Has(const std::string& animation) const = 0;
    /// The name of what plays; empty while nothing does.
    virtual std::string Current() const = 0;
    virtual void Set(const std::string& animation, bool loop) = 0; ///< at once, in place of all others
    virtual void Add(const std::string& animation, bool loop) = 0; ///< when those before it are over
    virtual void Restart() = 0;                                    ///< what plays, from its beginning
    virtual void Clear() = 0;                                      ///< nothing plays; the figure stays as it is
    virtual void Rest() = 0;                                       ///< the whole figure as it was drawn
    virtual void SetMix(const std::string& from, const std::string& to, float seconds) = 0;
};

/// How long one animation turns into the next.
struct AnimationMixConfig {
    std::string fromAnimation, toAnimation;
    float mixDuration = 0; ///< in seconds
};

// All that a step is given has to outlive it.

Feedback ShowUiViewFeedback(UiContainer& container);
Feedback HideUiViewFeedback(UiContainer& container);
Feedback UiSignalSenderFeedback(Navigator& navigator, std::string category, std::string name);
Feedback PlaySoundFeedback(Sound& sound, std::string name);
Feedback StopSoundFeedback(Sound& sound, std::string name);

/// One that plays already begins again.
Feedback PlayUiSkeletonAnimationFeedback(UiSkeleton& skeleton, std::string animation, bool loop);
/// From the figure as it was drawn.
Feedback PlayAndResetUiSkeletonAnimationFeedback(UiSkeleton& skeleton, std::string animation, bool loop);
/// The first never loops, even alone.
Feedback PlayUiSkeletonAnimationListFeedback(UiSkeleton& skeleton, std::vector<std::string> animations, bool loopLast);
/// Animations that the figure does not know are left out. Without a mix, one follows the other at once.
Feedback PlayUiSkeletonAnimationListMixDurationFeedback(UiSkeleton& skeleton, std::vector<std::string> animations,
                                                        std::vector<AnimationMixConfig> mixes, bool loopLast);
