#pragma once

#include "player/rating.h"
#include "ui/presenter.h"

/// Asks the player for a rating at a good moment, if a store page or a feedback form is configured.
class RatingView : public Presenter {
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("Created in C++")
    Q_PROPERTY(bool store READ HasStore CONSTANT) ///< whether there is a store page for ratings
    Q_PROPERTY(bool form READ HasForm CONSTANT)   ///< whether there is a feedback form

public:
    explicit RatingView(App& app);

    bool HasStore() const;
    bool HasForm() const { return !form.isEmpty(); }

    // The first two open the store page and the form.
    Q_INVOKABLE void rate();
    Q_INVOKABLE void answer();
    Q_INVOKABLE void close();

Q_SIGNALS:
    void asked();

private:
    const QString form;
};
