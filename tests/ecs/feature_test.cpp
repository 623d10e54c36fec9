#include "ecs/feature.h"

#include <functional>
#include <gmock/gmock.h>
#include <string>

namespace {

struct Wet {};
struct Cold {};
struct Degrees {
    int value;
};

struct FakeApp {
    Context context{"Test"};
    std::vector<std::string> log;
    std::function<void(const Entities&)> act;
};

/// The core never accesses `App`, so these tests pass an object of their own.
FakeApp& In(App& app) { return reinterpret_cast<FakeApp&>(app); }

void Note_System(App& app, const Entities& entities)
{
    In(app).log.push_back("note " + std::to_string(entities.size()));
}
void Act_System(App& app, const Entities& entities)
{
    In(app).log.push_back("act " + std::to_string(entities.size()));
    if (In(app).act)
        In(app).act(entities);
}

struct FeatureTest : testing::Test {
    FakeApp fakeApp;
    App& app = reinterpret_cast<App&>(fakeApp);
    Context& context = fakeApp.context;

    std::vector<std::string> Run(Feature& feature)
    {
        fakeApp.log.clear();
        feature.Run();
        return fakeApp.log;
    }
};

using testing::ElementsAre;
using testing::IsEmpty;

TEST_F(FeatureTest, ChangesThatTriggerSystems)
{
    struct Case {
        const char* name;
        std::function<Trigger(Context&)> trigger;
        std::function<void(Entity)> change;
        std::size_t entities;
    };
    const auto touch = [](Entity entity) { entity.Set<Wet>(); };
    const auto undo = [](Entity entity) { entity.Set<Wet>(), entity.Clear<Wet>(); };
    const Case cases[] = {
        {"added", [](Context& c) { return c.Added<Wet>(); }, touch, 1},
        {"added and taken off again", [](Context& c) { return c.Added<Wet>(); }, undo, 0},
        {"removed", [](Context& c) { return c.Removed<Wet>(); }, undo, 1},
        {"removed and set again", [](Context& c) { return c.Removed<Wet>(); }, [&](Entity e) { undo(e), touch(e); }, 0},
        {"removed with its entity", [](Context& c) { return c.Removed<Wet>(); },
         [&](Entity e) { touch(e), e.Destroy(); }, 1},
        {"filter met", [](Context& c) { return c.Added<Wet>().With<Cold>(); },
         [&](Entity e) { touch(e), e.Set<Cold>(); }, 1},
        {"filter not met", [](Context& c) { return c.Added<Wet>().Without<Cold>(); },
         [&](Entity e) { touch(e), e.Set<Cold>(); }, 0},
        {"one of two", [](Context& c) { return c.Added<Wet, Cold>(); }, touch, 0},
        {"both", [](Context& c) { return c.Added<Wet, Cold>(); }, [&](Entity e) { e.Set<Cold>(), touch(e); }, 1},
        {"replaced by an equal value", [](Context& c) { return c.Added<Degrees>(); },
         [](Entity e) { e.Replace<Degrees>(7); }, 1},
    };
    for (const Case& test : cases) {
        SCOPED_TRACE(test.name);
        const Entity entity = context.Create();
        entity.Add<Degrees>(7);
        Feature feature = Feature(app).On<Note_System>(test.trigger(context));
        test.change(entity);
        const auto expected = test.entities ? std::vector<std::string>{"note 1"} : std::vector<std::string>{};
        EXPECT_EQ(Run(feature), expected);
        EXPECT_THAT(Run(feature), IsEmpty());
        context.Reset();
    }
}

TEST_F(FeatureTest, OrderDeterminesVisibleChanges)
{
    Feature feature = Feature(app)
                          .On<Note_System>(context.Added<Cold>())
                          .On<Act_System>(context.Added<Wet>())
                          .On<Note_System>(context.Added<Cold>());
    fakeApp.act = [](const Entities& wet) { wet.front().Set<Cold>(); };
    context.Create().Set<Wet>();
    EXPECT_THAT(Run(feature), ElementsAre("act 1", "note 1"));
    EXPECT_THAT(Run(feature), ElementsAre("note 1"));
}

TEST_F(FeatureTest, KeepsOrderOfHundredsOfSystems)
{
    Feature feature(app);
    for (int place = 0; place < 200; ++place)
        place == 63 ? std::move(feature).On<Act_System>(context.Added<Wet>())
                    : std::move(feature).On<Note_System>(context.Added<Cold>());
    fakeApp.act = [](const Entities& wet) { wet.front().Set<Cold>(); };
    context.Create().Set<Wet>();
    EXPECT_EQ(Run(feature).size(), 1 + 136u);
    EXPECT_EQ(Run(feature).size(), 63u);
    EXPECT_THAT(Run(feature), IsEmpty());
}

TEST_F(FeatureTest, SystemsCanChangeTheirEntities)
{
    Feature feature = Feature(app).On<Act_System>(context.Added<Degrees>());
    fakeApp.act = [](const Entities& entities) { entities.front().Replace<Degrees>(1); };
    context.Create().Add<Degrees>(0);
    EXPECT_THAT(Run(feature), ElementsAre("act 1"));
    fakeApp.act = [this](const Entities&) { context.Reset(); };
    EXPECT_THAT(Run(feature), ElementsAre("act 1"));
    EXPECT_THAT(Run(feature), IsEmpty()) << "a reset discards collected entities, also those of the running system";
}

TEST_F(FeatureTest, FailureOnlyAffectsOneSystem)
{
    Feature feature = Feature(app).EveryFrame<Act_System>().Include(Feature(app).EveryFrame<Note_System>());
    fakeApp.act = [](const Entities&) { throw std::runtime_error("broken"); };
    EXPECT_THAT(Run(feature), ElementsAre("act 0", "note 0"));
}

} // namespace
