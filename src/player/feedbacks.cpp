#include "player/feedbacks.h"

#include "app/navigator.h"
#include "platform/sound.h"

Feedback ShowUiViewFeedback(UiContainer& container)
{
    return {[&container] { container.Show(); }, [&container] { container.InstantHide(); }};
}

Feedback HideUiViewFeedback(UiContainer& container)
{
    return {[&container] { container.Hide(); }, [&container] { container.InstantHide(); }};
}

Feedback UiSignalSenderFeedback(Navigator& navigator, std::string category, std::string name)
{
    return {.act = [&navigator, category, name] { navigator.Send(category, name); }, .duration = 0};
}

Feedback PlaySoundFeedback(Sound& sound, std::string name)
{
    return {[&sound, name] { sound.Play(name); }};
}

Feedback StopSoundFeedback(Sound& sound, std::string name)
{
    return {[&sound, name] { sound.StopPlaying(name); }};
}

Feedback PlayUiSkeletonAnimationFeedback(UiSkeleton& skeleton, std::string animation, bool loop)
{
    return {[&skeleton, animation, loop] {
        if (animation.empty())
            return;
        if (skeleton.Current() == animation)
            skeleton.Restart();
        else
            skeleton.Set(animation, loop);
    }};
}

Feedback PlayAndResetUiSkeletonAnimationFeedback(UiSkeleton& skeleton, std::string animation, bool loop)
{
    return {[&skeleton, animation, loop] {
        if (animation.empty())
            return;
        skeleton.Clear();
        skeleton.Rest();
        skeleton.Set(animation, loop);
    }};
}

Feedback PlayUiSkeletonAnimationListFeedback(UiSkeleton& skeleton, std::vector<std::string> animations, bool loopLast)
{
    return {[&skeleton, animations, loopLast] {
        for (const std::string& animation : animations)
            if (&animation == &animations.front())
                skeleton.Set(animation, false);
            else
                skeleton.Add(animation, loopLast && &animation == &animations.back());
    }};
}

Feedback PlayUiSkeletonAnimationListMixDurationFeedback(UiSkeleton& skeleton, std::vector<std::string> animations,
                                                        std::vector<AnimationMixConfig> mixes, bool loopLast)
{
    return {[&skeleton, animations, mixes, loopLast] {
        if (animations.empty())
            return;
        skeleton.Clear();
        for (std::size_t place = 0; place < animations.size(); ++place) {
            const std::string& animation = animations[place];
            const bool loop = loopLast && place + 1 == animations.size();
            if (!skeleton.Has(animation))
                continue;
            if (place == 0) {
                skeleton.Set(animation, loop);
                continue;
            }
            const std::string& before = animations[place - 1];
            float seconds = 0;
            for (const AnimationMixConfig& mix : mixes) // the last matching entry wins
                if (mix.fromAnimation == before && mix.toAnimation == animation)
                    seconds = mix.mixDuration;
            skeleton.SetMix(before, animation, seconds);
            skeleton.Add(animation, loop);
        }
    }};
}
