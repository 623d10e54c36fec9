#include "ui/window.h"

#include <QFont>
#include <QGuiApplication>
#include <QQmlApplicationEngine>
#include <QStyleHints>
#include <QTouchEvent>
#include <QWindow>

void qml_register_types_Korvane();

namespace {

/// Corrects two errors of Qt.
class EventFilter : public QObject {
public:
    using QObject::QObject;

private:
    struct Touch : QTouchEvent {
        static constexpr QObject* QTouchEvent::*target = &Touch::m_target;
    };

    bool eventFilter(QObject* receiver, QEvent* event) override
    {
        // When a finger is lifted, Qt reads the event's mouse buttons. A touch event has none, so Qt reads half of this
        // pointer instead. For every second address, items below a sheet or a menu then also react to the next touch.
        if (event->type() == QEvent::TouchEnd || event->type() == QEvent::TouchUpdate)
            static_cast<QTouchEvent*>(event)->*Touch::target = nullptr;

        // After an item with `layer.enabled` has updated its texture, it requests another frame, although nothing has
        // changed.
        return event->type() == QEvent::MetaCall && receiver->inherits("QQuickShaderEffectSource");
    }
};

} // namespace

GameWindow::GameWindow(QQmlApplicationEngine& engine, App& app) : engine(engine), game(app)
{
    qml_register_types_Korvane();
    QCoreApplication::instance()->installEventFilter(new EventFilter(&engine));
    QGuiApplication::styleHints()->setMousePressAndHoldInterval(3'600'000); // a slow press is a tap, too
    for (const char* family : {"Vazirmatn RD", "Vazirmatn RD FD"})
        QFont::insertSubstitution(family, "Noto Color Emoji"); // desktops often prefer a black-and-white font
    engine.setInitialProperties({{"game", QVariant::fromValue(&game)}});
    engine.load(QStringLiteral("qrc:/qt-project.org/imports/Korvane/qml/Main.qml"));
}

GameWindow::~GameWindow() { qDeleteAll(engine.rootObjects()); }

bool GameWindow::IsOpen() const { return !engine.rootObjects().isEmpty(); }

void GameWindow::BringToFront()
{
    auto* window = qobject_cast<QWindow*>(engine.rootObjects().front());
    window->setWindowStates(window->windowStates() & ~Qt::WindowMinimized);
    window->raise();
    window->requestActivate();
}

void GameWindow::ReduceMotion()
{
    if (IsOpen())
        engine.rootObjects().front()->setProperty("lessMotion", true);
}
