#include "ui/row_list.h"

#include <QAbstractItemModelTester>

#include <gtest/gtest.h>

namespace {

QVariantList Rows(const char* ids, int score)
{
    QVariantList rows;
    for (const char* id = ids; *id; ++id)
        rows.push_back(QVariantMap{{"id", QString(QLatin1Char(*id))}, {"score", score}});
    return rows;
}

} // namespace

TEST(RowListTest, UpdatesWithMinimalChanges)
{
    RowList list;
    const QAbstractItemModelTester tester(&list, QAbstractItemModelTester::FailureReportingMode::Fatal);
    int inserted = 0, removed = 0;
    QObject::connect(&list, &RowList::rowsInserted, [&] { ++inserted; });
    QObject::connect(&list, &RowList::rowsRemoved, [&] { ++removed; });

    const struct {
        const char* ids;
        int score, inserted, removed;
    } cases[]{
        {"abcd", 1, 4, 0}, {"abcd", 2, 0, 0}, {"dbca", 2, 0, 0}, {"xdb", 2, 1, 2}, {"", 2, 0, 3}, {"ba", 3, 2, 0},
    };
    for (const auto& to : cases) {
        inserted = removed = 0;
        const QVariantList wanted = Rows(to.ids, to.score);
        list.Show(wanted);
        ASSERT_EQ(list.rowCount(), wanted.size()) << to.ids;
        for (int row = 0; row < wanted.size(); ++row)
            EXPECT_EQ(list.data(list.index(row)), wanted[row]) << to.ids;
        EXPECT_EQ(inserted, to.inserted) << to.ids;
        EXPECT_EQ(removed, to.removed) << to.ids;
    }
}
