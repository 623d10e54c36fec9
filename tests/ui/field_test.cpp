#include <QQmlComponent>
#include <QQmlEngine>

#include <gtest/gtest.h>

TEST(EnglishOnlyInput, DropsAllButLettersAndSpaces)
{
    QQmlEngine engine;
    QQmlComponent component(&engine);
    component.setData("import QtQuick; import Korvane; TextEdit { id: field; EnglishOnlyInput { target: field } }", {});
    const std::unique_ptr<QObject> field(component.create());
    ASSERT_TRUE(field) << qPrintable(component.errorString());
    for (const auto& [written, kept] :
         {std::pair("Ab1 c!", "Ab c"), {"سلام Sea 🌊 Wolves", " Sea  Wolves"}, {"123", ""}}) {
        field->setProperty("text", QString::fromUtf8(written));
        EXPECT_EQ(field->property("text").toString().toStdString(), kept);
    }
}

TEST(Field, KeepsWholeLettersOfWhatIsTooLong)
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
