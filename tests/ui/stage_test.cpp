#include <QQmlComponent>
#include <QQmlEngine>
#include <QTest>

#include <gtest/gtest.h>

TEST(Stage, ReportsAndReloadsFailedScreens)
{
    QQmlEngine engine;
    QQmlComponent component(&engine);
    component.setData(R"(import QtQuick; import Korvane
        Stage {
            property int told: 0
            current: "here"
            onFailed: ++told
            Place { name: "here"; Item { required property int missing } }
        })",
                      {});
    const std::unique_ptr<QObject> stage(component.create());
    ASSERT_TRUE(stage) << qPrintable(component.errorString());
    EXPECT_EQ(stage->property("told"), 1);
    QMetaObject::invokeMethod(stage.get(), "reload");
    EXPECT_TRUE(QTest::qWaitFor([&] { return stage->property("told") == 2; }));
}
