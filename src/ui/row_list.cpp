#include "ui/row_list.h"

#include <algorithm>

namespace {

QVariant IdOf(const QVariant& row) { return row.toMap()["id"]; }

int Find(const QVariantList& rows, const QVariant& row, int from = 0)
{
    const auto found = std::find_if(rows.begin() + from, rows.end(),
                                    [id = IdOf(row)](const QVariant& other) { return IdOf(other) == id; });
    return found == rows.end() ? -1 : int(found - rows.begin());
}

} // namespace

void RowList::Show(const QVariantList& wanted)
{
    for (int row = int(rows.size()) - 1; row >= 0; --row)
        if (Find(wanted, rows[row]) < 0) {
            beginRemoveRows({}, row, row);
            rows.removeAt(row);
            endRemoveRows();
        }
    for (int row = 0; row < wanted.size(); ++row) {
        const int shown = Find(rows, wanted[row], row);
        if (shown < 0) {
            beginInsertRows({}, row, row);
            rows.insert(row, wanted[row]);
            endInsertRows();
            continue;
        }
        if (shown != row) {
            beginMoveRows({}, shown, shown, {}, row);
            rows.move(shown, row);
            endMoveRows();
        }
        if (rows[row] != wanted[row]) {
            rows[row] = wanted[row];
            Q_EMIT dataChanged(index(row), index(row));
        }
    }
}

QVariant RowList::data(const QModelIndex& index, int role) const
{
    return role == Qt::UserRole ? rows.value(index.row()) : QVariant();
}
