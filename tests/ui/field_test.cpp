#include <QCoreApplication>
#include <QInputMethodEvent>
#include <QQmlComponent>
#include <QQmlEngine>
#include <QRectF>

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

TEST(Field, RefusesNewLettersWhenFull)
{
    QQmlEngine engine;
    QQmlComponent component(&engine);
    component.setData("import Korvane; Field { longest: 4 }", {});
    const std::unique_ptr<QObject> field(component.create());
    ASSERT_TRUE(field) << qPrintable(component.errorString());
    auto* input = field->property("input").value<QObject*>();
    const struct {
        const char* text;
        int cursor;
        const char *typed, *kept;
    } cases[] = {
        {"abcd", 0, "x", "abcd"}, {"abcd", 2, "xy", "abcd"}, {"abcd", 4, "x", "abcd"}, {"abc", 1, "x🌊", "axbc"}};
    for (const auto& [text, cursor, typed, kept] : cases) {
        SCOPED_TRACE(testing::Message() << typed << " at " << cursor);
        field->setProperty("text", text);
        input->setProperty("cursorPosition", cursor);
        QInputMethodEvent word;
        word.setCommitString(QString::fromUtf8(typed));
        QCoreApplication::sendEvent(input, &word);
        EXPECT_EQ(field->property("text").toString().toStdString(), kept);
    }
}

TEST(Field, EmojiDoesNotSetDirection)
{
    QQmlEngine engine;
    QQmlComponent component(&engine);
    component.setData("import Korvane; Field {}", {});
    const std::unique_ptr<QObject> field(component.create());
    ASSERT_TRUE(field) << qPrintable(component.errorString());
    QObject* input = field->property("input").value<QObject*>();
    const auto place = [&](int letter) {
        QRectF cursor;
        QMetaObject::invokeMethod(input, "positionToRectangle", Q_RETURN_ARG(QRectF, cursor), Q_ARG(int, letter));
        return cursor.x();
    };
    for (const auto& [written, isPersian] : {std::pair("😀 سلام", true), {"😀 hello", false}, {"سلام 😀", true}}) {
        field->setProperty("text", QString::fromUtf8(written));
        EXPECT_EQ(place(0) > place(input->property("length").toInt()), isPersian) << written;
    }
}
