#pragma once

#include <QAbstractListModel>
#include <QVariantList>

/// A list model for rows that change while the list is open: members, messages, leaderboards. Each row is an object
/// with a unique "id", available to delegates as `modelData`.
class RowList : public QAbstractListModel {
    Q_OBJECT

public:
    using QAbstractListModel::QAbstractListModel;

    /// Replaces the rows. Moves, inserts and removes as few rows as possible, so that the others keep their place on
    /// screen.
    void Show(const QVariantList& rows);

    int rowCount(const QModelIndex& parent = {}) const override { return parent.isValid() ? 0 : int(rows.size()); }
    QVariant data(const QModelIndex& index, int role = Qt::UserRole) const override;
    QHash<int, QByteArray> roleNames() const override { return {{Qt::UserRole, "modelData"}}; }

private:
    QVariantList rows;
};
