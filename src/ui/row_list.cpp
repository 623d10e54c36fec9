#include "ui/row_list.h"

#include <QSet>

#include <algorithm>

namespace {

QString IdOf(const QVariant& row) { return row.toMap().value(QStringLiteral("id")).toString(); }

QSet<QString> IdsOf(const QVariantList& rows)
{
    QSet<QString> ids;
    for (const QVariant& row : rows)
        ids.insert(IdOf(row));
    return ids;
}

} // namespace

void RowList::Show(const QVariantList& wanted)
{
    const QSet<QString> staying = IdsOf(wanted);
    for (int row = int(rows.size()) - 1; row >= 0; --row)
        if (!staying.contains(IdOf(rows[row]))) {
            beginRemoveRows({}, row, row);
            rows.removeAt(row);
            endRemoveRows();
        }
    const QSet<QString> shown = IdsOf(rows);
    for (int row = 0; row < wanted.size(); ++row) {
        const QString id = IdOf(wanted[row]);
        const auto place = shown.contains(id)
            ? std::find_if(rows.begin() + row, rows.end(), [&id](const QVariant& old) { return IdOf(old) == id; })
            : rows.end();
        if (place == rows.end()) {
            beginInsertRows({}, row, row);
            rows.insert(row, wanted[row]);
            endInsertRows();
            continue;
        }
        if (const int from = int(place - rows.begin()); from != row) {
            beginMoveRows({}, from, from, {}, row);
            rows.move(from, row);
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
