#pragma once

#include "player/rating.h"
#include "ui/presenter.h"

/// Asks the player at a good moment what he thinks of the game, if there is anybody to tell.
class RatingView : public Presenter {
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("Comes with the game")
    Q_PROPERTY(bool store READ HasStore CONSTANT) ///< the game can be rated there
    Q_PROPERTY(QString form MEMBER form CONSTANT) ///< where the player can say more; empty while there is no such page

public:
    explicit RatingView(App& app);

    bool HasStore() const;

    Q_INVOKABLE void rate();
    Q_INVOKABLE void answer();
    Q_INVOKABLE void close();

Q_SIGNALS:
    void asked();

private:
    QString form;
};
