#include "player/feedbacks.h"

#include "app/navigator.h"
#include "platform/headless.h"

#include <fmt/format.h>
#include <gtest/gtest.h>

namespace {

/// Knows all animations except "lost", and records all calls.
struct RecordedUi final : UiSkeleton, UiContainer {
    bool Has(const std::string& animation) const override { return animation != "lost"; }
    std::string Current() const override { return current; }
    void Set(const std::string& animation, bool loop) override
    {
        current = animation;
        calls += fmt::format("set {}{} ", animation, loop ? "*" : "");
    }
    void Add(const std::string& animation, bool loop) override
    {
        calls += fmt::format("add {}{} ", animation, loop ? "*" : "");
    }
    void Restart() override { calls += "restart "; }
    void Clear() override { calls += "clear "; }
    void Rest() override { calls += "rest "; }
    void SetMix(const std::string& from, const std::string& to, float seconds) override
    {
        calls += fmt::format("mix {} {} {} ", from, to, seconds);
    }
    void Show() override { calls += "show "; }
    void Hide() override { calls += "hide "; }
    void InstantHide() override { calls += "gone "; }

    std::string current, calls;
};

struct Case {
    const char* what;
    Feedback (*make)(RecordedUi& ui);
    std::string calls; ///< calls after playing it twice and stopping it
};

} // namespace

TEST(FeedbacksTest, ControlSkeletonAnimations)
{
    const Case cases[] = {
        {"a view that is shown", [](RecordedUi& ui) { return ShowUiViewFeedback(ui); }, "show show gone "},
        {"a view that is hidden", [](RecordedUi& ui) { return HideUiViewFeedback(ui); }, "hide hide gone "},
        {"one animation", [](RecordedUi& ui) { return PlayUiSkeletonAnimationFeedback(ui, "sail", true); },
         "set sail* restart "},
        {"one from rest", [](RecordedUi& ui) { return PlayAndResetUiSkeletonAnimationFeedback(ui, "sail", false); },
         "clear rest set sail clear rest set sail "},
        {"a list",
         [](RecordedUi& ui) {
             return PlayUiSkeletonAnimationListFeedback(ui, {"sail", "sink"}, true);
         },
         "set sail add sink* set sail add sink* "},
        {"a list of one", [](RecordedUi& ui) { return PlayUiSkeletonAnimationListFeedback(ui, {"sail"}, true); },
         "set sail set sail "},
        {"a mixed list of one",
         [](RecordedUi& ui) { return PlayUiSkeletonAnimationListMixDurationFeedback(ui, {"sail"}, {}, true); },
         "clear set sail* clear set sail* "},
        {"a mixed list with a gap",
         [](RecordedUi& ui) {
             return PlayUiSkeletonAnimationListMixDurationFeedback(ui, {"lost", "sail", "sink"},
                                                                   {{"sail", "sink", 1}, {"sail", "sink", 2}}, false);
         },
         "clear mix lost sail 0 add sail mix sail sink 2 add sink clear mix lost sail 0 add sail mix sail sink 2 add "
         "sink "},
    };
    for (const Case& one : cases) {
        RecordedUi ui;
        Feedback feedback = one.make(ui);
        feedback.Play();
        feedback.Play();
        feedback.isActive = false;
        feedback.Play();
        feedback.stop();
        EXPECT_EQ(ui.calls, one.calls) << one.what;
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
