#include "ecs/context.h"

#include <gmock/gmock.h>
#include <string>

namespace {

struct Red {};
struct Blue {};
struct Size {
    int value;
};
struct Label {
    std::string value;
    static constexpr auto findOneBy = &Label::value;
};
struct Shelf {
    int value;
    static constexpr auto findAllBy = &Shelf::value;
};
struct Note : Message {
    int value;
};

struct ContextTest : testing::Test {
    Context context{"Test"};

    static std::vector<Entity> List(const Entities& entities) { return {entities.begin(), entities.end()}; }
};

using testing::ElementsAre;
using testing::IsEmpty;

TEST_F(ContextTest, ReferenceCanOutliveEntity)
{
    const Entity old = context.Create();
    old.Add<Size>(3);
    old.Destroy();
    const Entity young = context.Create();
    young.Add<Size>(4);

    EXPECT_FALSE(old);
    EXPECT_FALSE(old.Has<Size>());
    EXPECT_NO_THROW(old.Clear<Red>());
    EXPECT_THROW(old.Get<Size>(), EntityError);
    EXPECT_THROW(old.Add<Size>(1), EntityError);
    EXPECT_THROW(old.Replace<Size>(1), EntityError);
    EXPECT_THROW(old.Remove<Size>(), EntityError);
    EXPECT_THROW(old.Set<Red>(), EntityError);
    EXPECT_THROW(old.Destroy(), EntityError);
    EXPECT_EQ(young.Get<Size>().value, 4);
}

TEST_F(ContextTest, ComponentsAreAddedOnceAndReplaced)
{
    const Entity entity = context.Create();
    entity.Replace<Size>(1);
    EXPECT_THROW(entity.Add<Size>(2), EntityError);
    EXPECT_EQ(entity.Get<Size>().value, 1);
    entity.Replace<Size>(5);
    EXPECT_EQ(entity.Get<Size>().value, 5);
    entity.Remove<Size>();
    EXPECT_THROW(entity.Remove<Size>(), EntityError);
    EXPECT_THROW(entity.Get<Size>(), EntityError);
}

TEST_F(ContextTest, GroupsKeepOrderAfterRemovals)
{
    const Entity a = context.Create(), b = context.Create(), c = context.Create();
    c.Set<Red>();
    a.Set<Red>();
    b.Set<Red>();
    EXPECT_THAT(List(context.With<Red>()), ElementsAre(c, a, b));
    a.Clear<Red>();
    EXPECT_THAT(List(context.With<Red>()), ElementsAre(c, b));

    b.Add<Size>(1);
    c.Add<Size>(1);
    // The group is created only now, but must have the same order as if it had existed from the start.
    const auto both = [&] { return List(context.With<Red, Size, Without<Blue>>()); };
    EXPECT_THAT(both(), ElementsAre(b, c));
    b.Set<Blue>();
    EXPECT_THAT(both(), ElementsAre(c));
    b.Clear<Blue>();
    EXPECT_THAT(both(), ElementsAre(c, b));
    c.Destroy();
    EXPECT_THAT(both(), ElementsAre(b));
}

TEST_F(ContextTest, SnapshotIsNotAffectedByChanges)
{
    for (int i = 0; i < 5; ++i)
        context.Create().Set<Red>();
    int walked = 0;
    for (const Entity entity : context.With<Red>()) {
        ++walked;
        entity.Destroy();
        context.Create().Set<Red>();
    }
    EXPECT_EQ(walked, 5);
    EXPECT_EQ(context.With<Red>().size(), 5u);
}

TEST_F(ContextTest, SingleHolder)
{
    EXPECT_FALSE(context.Has<Size>());
    EXPECT_THROW(context.Get<Size>(), EntityError);

    const Entity holder = context.Set<Size>(3);
    holder.Set<Red>();
    context.Replace<Size>(4);
    EXPECT_EQ(holder.Get<Size>().value, 4);
    try {
        context.Set<Size>(5);
        FAIL();
    } catch (const EntityError& error) {
        EXPECT_STREQ(error.what(), "Test already has an entity with Size; use Replace to change it");
    }
    context.Set<Red>();
    EXPECT_EQ(context.Holder<Red>(), holder);
    context.DestroyHolder<Red>();
    EXPECT_FALSE(holder);

    context.Create().Set<Red>();
    context.Create().Set<Red>();
    EXPECT_THROW(context.Holder<Red>(), EntityError);
}

TEST_F(ContextTest, FindsEntitiesByKey)
{
    const Entity a = context.Create(), b = context.Create();
    a.Add<Label>("a");
    EXPECT_THROW(b.Add<Label>("a"), EntityError);
    EXPECT_FALSE(b.Has<Label>());
    b.Add<Label>("b");
    EXPECT_THROW(b.Replace<Label>("a"), EntityError);
    EXPECT_EQ(b.Get<Label>().value, "b");
    a.Replace<Label>("a");
    a.Replace<Label>("c");
    EXPECT_EQ(context.Find<Label>("c"), a);
    EXPECT_FALSE(context.Find<Label>("a"));

    a.Add<Shelf>(1);
    b.Add<Shelf>(1);
    EXPECT_THAT(List(context.FindAll<Shelf>(1)), ElementsAre(a, b));
    a.Replace<Shelf>(2);
    b.Destroy();
    EXPECT_THAT(List(context.FindAll<Shelf>(1)), IsEmpty());
    EXPECT_FALSE(context.Find<Label>("b"));
}

TEST_F(ContextTest, MessageIsDestroyedAtEndOfFrame)
{
    const Entity stays = context.Create(), goes = context.Create();
    stays.Add<Size>(3);
    goes.Add<Size>(4);
    goes.Add<Note>(5);
    EXPECT_EQ(goes.Get<Note>().value, 5);
    context.EndFrame();
    EXPECT_TRUE(stays);
    EXPECT_FALSE(goes);
}

/// Records the notifications of listeners as text.
struct ListeningTest : ContextTest {
    std::vector<std::string> notifications;

    std::vector<std::string> Tell()
    {
        notifications.clear();
        context.NotifyListeners();
        return notifications;
    }
};

TEST_F(ListeningTest, NotifiesOncePerEntityWithCurrentValues)
{
    const Entity entity = context.Create();
    const auto added =
        context.OnAdded<Size>([&](const Size& size) { notifications.push_back("size " + std::to_string(size.value)); });
    const auto red = context.OnAdded<Red>([&] { notifications.push_back("red"); });
    const auto removed =
        context.OnRemoved<Red>([&](Entity gone) { notifications.push_back(gone ? "not red" : "gone"); });

    entity.Add<Size>(1);
    entity.Replace<Size>(2);
    entity.Set<Red>();
    EXPECT_THAT(Tell(), ElementsAre("red", "size 2"));
    entity.Replace<Size>(2);
    EXPECT_THAT(Tell(), ElementsAre("size 2"));

    entity.Clear<Red>();
    entity.Set<Red>();
    EXPECT_THAT(Tell(), ElementsAre("red")) << "an undone removal is not reported";
    entity.Clear<Red>();
    EXPECT_THAT(Tell(), ElementsAre("not red"));
    entity.Set<Red>();
    entity.Clear<Red>();
    EXPECT_THAT(Tell(), ElementsAre("not red")) << "an undone addition is not reported";
    entity.Set<Red>();
    entity.Destroy();
    EXPECT_THAT(Tell(), ElementsAre("gone"));
}

TEST_F(ListeningTest, ListenersCanBeAddedRemovedAndFailDuringCall)
{
    Subscription first, second, third;
    second = context.OnAdded<Red>([&] { notifications.push_back("second"); });
    first = context.OnAdded<Blue>([&] {
        notifications.push_back("first");
        second = {};
        first = {};
        third = context.OnAdded<Red>([&] { notifications.push_back("third"); });
        throw std::runtime_error("a view is broken");
    });
    const Entity entity = context.Create();
    entity.Set<Red>();
    entity.Set<Blue>();
    EXPECT_THAT(Tell(), ElementsAre("first", "third")) << "listeners are called in the order of component names";
    context.Create().Set<Red>();
    context.Create().Set<Blue>();
    EXPECT_THAT(Tell(), ElementsAre("third"));
}

TEST_F(ListeningTest, ResetDiscardsChangesAndKeepsListeners)
{
    const auto red = context.OnAdded<Red>([&] { notifications.push_back("red"); });
    const auto notRed = context.OnRemoved<Red>([&] { notifications.push_back("not red"); });
    const Entity entity = context.Create();
    entity.Set<Red>();
    context.Reset();
    EXPECT_FALSE(entity);
    EXPECT_EQ(context.Size(), 0u);
    EXPECT_THAT(Tell(), IsEmpty());
    context.Create().Set<Red>();
    EXPECT_THAT(Tell(), ElementsAre("red"));
}

} // namespace
