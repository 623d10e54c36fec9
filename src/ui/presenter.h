#pragma once

#include "app/app.h"
#include "ecs/subscription.h"

#include <QObject>
#include <QtQml>

#include <vector>

/// What a screen shows of the game, and what a player does there. It reads what is there when it is made, then listens;
/// its listening ends with it.
class Presenter : public QObject {
    Q_OBJECT

public:
    explicit Presenter(App& app) : app(app) {}

protected:
    /// After each frame in which one of these components came or changed anywhere in `context`.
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
    /// Both: whatever happens to them.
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
