#pragma once

#include "player/rating.h"
#include "ui/presenter.h"

/// Asks the player at a good moment what he thinks of the game, if there is anybody to tell.
class RatingView : public Presenter {
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("Created in C++")
    Q_PROPERTY(bool store READ HasStore CONSTANT) ///< the game can be rated there
    Q_PROPERTY(bool form READ HasForm CONSTANT)   ///< or the player can say more on a page

public:
    explicit RatingView(App& app);

    bool HasStore() const;
    bool HasForm() const { return !form.isEmpty(); }

    // The first two lead there.
    Q_INVOKABLE void rate();
    Q_INVOKABLE void answer();
    Q_INVOKABLE void close();

Q_SIGNALS:
    void asked();

private:
    const QString form;
};
