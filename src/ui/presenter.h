#pragma once

#include "app/app.h"
#include "ecs/subscription.h"

#include <QObject>
#include <QtQml>

#include <vector>

/// Exposes a part of the game to QML, and passes on the player's input. A presenter reads the current state when it is
/// created, then listens for changes. Its subscriptions end with it.
class Presenter : public QObject {
    Q_OBJECT

public:
    explicit Presenter(App& app) : app(app) {}

protected:
    /// Calls the listener after each frame in which one of these components was added or changed in `context`.
    template <class... T, class Listener>
    void OnAdded(Context& context, const Listener& listener)
    {
        (subscriptions.push_back(context.OnAdded<T>(listener)), ...);
    }
    template <class... T, class Listener>
    void OnRemoved(Context& context, const Listener& listener)
    {
        (subscriptions.push_back(context.OnRemoved<T>(listener)), ...);
    }
    /// Combines `OnAdded` and `OnRemoved`.
    template <class... T, class Listener>
    void OnChanged(Context& context, const Listener& listener)
    {
        OnAdded<T...>(context, listener);
        OnRemoved<T...>(context, listener);
    }

    App& app;

private:
    std::vector<Subscription> subscriptions;
};
