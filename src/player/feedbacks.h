#pragma once

#include <functional>
#include <string>
#include <vector>

class Navigator;
class Sound;

/// One step of a screen effect. The steps of an effect play in order, each for its duration, and can be stopped. Not
/// used yet: the current screens define their effects in QML.
struct Feedback {
    std::function<void()> act;
    std::function<void()> stop = [] {};
    float duration = .5f; ///< in seconds
    bool isActive = true; ///< inactive steps are skipped, but still stopped

    void Play() const
    {
        if (isActive)
            act();
    }
};

/// A view that can be shown and hidden.
class UiContainer {
public:
    virtual ~UiContainer() = default;
    virtual void Show() = 0;
    virtual void Hide() = 0;
    virtual void InstantHide() = 0;
};

/// A skeletal animation player. Animations are identified by name.
class UiSkeleton {
public:
    virtual ~UiSkeleton() = default;
    virtual bool Has(const std::string& animation) const = 0;
    /// The name of the current animation, or an empty string.
    virtual std::string Current() const = 0;
    virtual void Set(const std::string& animation, bool loop) = 0; ///< replaces all animations immediately
    virtual void Add(const std::string& animation, bool loop) = 0; ///< plays after the animations already queued
    virtual void Restart() = 0;                                    ///< restarts the current animation
    virtual void Clear() = 0;                                      ///< stops in the current pose
    virtual void Rest() = 0;                                       ///< resets to the initial pose
    virtual void SetMix(const std::string& from, const std::string& to, float seconds) = 0;
};

/// The duration of the transition between two animations.
struct AnimationMixConfig {
    std::string fromAnimation, toAnimation;
    float mixDuration = 0; ///< in seconds
};

// Arguments passed by reference must outlive the returned step.

Feedback ShowUiViewFeedback(UiContainer& container);
Feedback HideUiViewFeedback(UiContainer& container);
Feedback UiSignalSenderFeedback(Navigator& navigator, std::string category, std::string name);
Feedback PlaySoundFeedback(Sound& sound, std::string name);
Feedback StopSoundFeedback(Sound& sound, std::string name);

/// Restarts the animation if it is already playing.
Feedback PlayUiSkeletonAnimationFeedback(UiSkeleton& skeleton, std::string animation, bool loop);
/// Starts from the initial pose.
Feedback PlayAndResetUiSkeletonAnimationFeedback(UiSkeleton& skeleton, std::string animation, bool loop);
/// The first animation never loops, even if it is the only one.
Feedback PlayUiSkeletonAnimationListFeedback(UiSkeleton& skeleton, std::vector<std::string> animations, bool loopLast);
/// Skips unknown animations. Animations without a mix follow each other without transition.
Feedback PlayUiSkeletonAnimationListMixDurationFeedback(UiSkeleton& skeleton, std::vector<std::string> animations,
                                                        std::vector<AnimationMixConfig> mixes, bool loopLast);
