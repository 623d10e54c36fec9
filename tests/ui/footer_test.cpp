#include <QQmlComponent>
#include <QQmlEngine>
#include <QQuickItem>
#include <QQuickWindow>
#include <QTest>

#include <gtest/gtest.h>

/// A device is turned on its side, and back.
TEST(Footer, HoldsItsTabsWhicheverWayItStands)
{
    QQmlEngine engine;
    QQmlComponent component(&engine);
    component.setData(R"(import Korvane; Footer {
        current: "Main"
        width: upright ? 222 : 1096
        height: upright ? 1104 : 190
    })",
                      {});
    const std::unique_ptr<QObject> made(component.create());
    auto* const footer = qobject_cast<QQuickItem*>(made.get());
    ASSERT_TRUE(footer) << qPrintable(component.errorString());
    QQuickWindow window; // tabs find their places as it is drawn
    footer->setParentItem(window.contentItem());
    window.show();

    const auto holds = [footer](const char* name) {
        for (QList<QQuickItem*> items = footer->childItems(); !items.empty(); items += items.takeFirst()->childItems())
            if (const QQuickItem* const tab = items.front(); tab->objectName() == name)
                return footer->boundingRect().contains(tab->mapRectToItem(footer, tab->boundingRect()));
        return false;
    };
    for (const bool isUpright : {false, true, false}) {
        made->setProperty("upright", isUpright);
        EXPECT_TRUE(QTest::qWaitFor([&] { return holds("tabShop") && holds("tabSettings"); }, 1000))
            << (isUpright ? "upright" : "lying");
    }
}
