#include <QQmlComponent>
#include <QQmlEngine>

#include <gtest/gtest.h>

TEST(Field, TruncatesAtWholeCharacters)
{
    QQmlEngine engine;
    QQmlComponent component(&engine);
    component.setData("import Korvane; Field { longest: 3 }", {});
    const std::unique_ptr<QObject> field(component.create());
    ASSERT_TRUE(field) << qPrintable(component.errorString());
    for (const auto& [written, kept] : {std::pair("abcd", "abc"), {"a🌊b", "a🌊"}, {"ab🌊", "ab"}}) {
        field->setProperty("text", QString::fromUtf8(written));
        EXPECT_EQ(field->property("text").toString().toStdString(), kept);
    }
}
