#pragma once

#include <QAbstractListModel>
#include <QVariantList>

/// The rows of a list that changes while it is open: members, messages, places on a board. A row is an object for the
/// screen, its `modelData`, and is told from the others by its "id".
class RowList : public QAbstractListModel {
    Q_OBJECT

public:
    using QAbstractListModel::QAbstractListModel;

    /// From the rows that are shown to these: what stays keeps its place on the screen, or moves there.
    void Show(const QVariantList& rows);

    int rowCount(const QModelIndex& parent = {}) const override { return parent.isValid() ? 0 : int(rows.size()); }
    QVariant data(const QModelIndex& index, int role = Qt::UserRole) const override;
    QHash<int, QByteArray> roleNames() const override { return {{Qt::UserRole, "modelData"}}; }

private:
    QVariantList rows;
};
