#include "player/feedbacks.h"

#include "app/navigator.h"
#include "platform/headless.h"

#include <fmt/format.h>
#include <gtest/gtest.h>

namespace {

/// Knows all animations except "lost", and records all calls.
struct Figure final : UiSkeleton, UiContainer {
    bool Has(const std::string& animation) const override { return animation != "lost"; }
    std::string Current() const override { return current; }
    void Set(const std::string& animation, bool loop) override
    {
        current = animation;
        told += fmt::format("set {}{} ", animation, loop ? "*" : "");
    }
    void Add(const std::string& animation, bool loop) override
    {
        told += fmt::format("add {}{} ", animation, loop ? "*" : "");
    }
    void Restart() override { told += "restart "; }
    void Clear() override { told += "clear "; }
    void Rest() override { told += "rest "; }
    void SetMix(const std::string& from, const std::string& to, float seconds) override
    {
        told += fmt::format("mix {} {} {} ", from, to, seconds);
    }
    void Show() override { told += "show "; }
    void Hide() override { told += "hide "; }
    void InstantHide() override { told += "gone "; }

    std::string current, told;
};

struct Case {
    const char* what;
    Feedback (*make)(Figure& figure);
    std::string told; ///< calls after playing it twice and stopping it
};

} // namespace

TEST(FeedbacksTest, ControlSkeletonAnimations)
{
    const Case cases[] = {
        {"a view that is shown", [](Figure& figure) { return ShowUiViewFeedback(figure); }, "show show gone "},
        {"a view that is hidden", [](Figure& figure) { return HideUiViewFeedback(figure); }, "hide hide gone "},
        {"one animation", [](Figure& figure) { return PlayUiSkeletonAnimationFeedback(figure, "sail", true); },
         "set sail* restart "},
        {"one from rest", [](Figure& figure) { return PlayAndResetUiSkeletonAnimationFeedback(figure, "sail", false); },
         "clear rest set sail clear rest set sail "},
        {"a list",
         [](Figure& figure) {
             return PlayUiSkeletonAnimationListFeedback(figure, {"sail", "sink"}, true);
         },
         "set sail add sink* set sail add sink* "},
        {"a list of one", [](Figure& figure) { return PlayUiSkeletonAnimationListFeedback(figure, {"sail"}, true); },
         "set sail set sail "},
        {"a mixed list of one",
         [](Figure& figure) { return PlayUiSkeletonAnimationListMixDurationFeedback(figure, {"sail"}, {}, true); },
         "clear set sail* clear set sail* "},
        {"a mixed list with a gap",
         [](Figure& figure) {
             return PlayUiSkeletonAnimationListMixDurationFeedback(figure, {"lost", "sail", "sink"},
                                                                   {{"sail", "sink", 1}, {"sail", "sink", 2}}, false);
         },
         "clear mix lost sail 0 add sail mix sail sink 2 add sink clear mix lost sail 0 add sail mix sail sink 2 add "
         "sink "},
    };
    for (const Case& one : cases) {
        Figure figure;
        Feedback feedback = one.make(figure);
        feedback.Play();
        feedback.Play();
        feedback.isActive = false;
        feedback.Play();
        feedback.stop();
        EXPECT_EQ(figure.told, one.told) << one.what;
    }
}

TEST(FeedbacksTest, PlaySoundsAndSendSignals)
{
    SilentSound sound;
    PlaySoundFeedback(sound, "coin").Play();
    StopSoundFeedback(sound, "mus_menu").Play();
    EXPECT_EQ(sound.asked, (std::vector<std::string>{"stop coin", "play coin", "stop mus_menu"}));

    Navigator navigator([](ScreenName) {});
    const Feedback signal = UiSignalSenderFeedback(navigator, "Loading", "Finished");
    signal.Play();
    EXPECT_EQ(navigator.Current(), screens::MainMenu);
    EXPECT_EQ(signal.duration, 0);
}
