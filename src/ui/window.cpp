#include "ui/window.h"

#include <QCoreApplication>
#include <QEvent>
#include <QFont>
#include <QQmlApplicationEngine>
#include <QWindow>

void qml_register_types_Korvane();

namespace {

/// Suppresses unnecessary frames. After an item with `layer.enabled` has updated its texture, it requests another
/// frame, although nothing has changed.
class RedundantFrameFilter : public QObject {
public:
    using QObject::QObject;

private:
    bool eventFilter(QObject* receiver, QEvent* event) override
    {
        return event->type() == QEvent::MetaCall && receiver->inherits("QQuickShaderEffectSource");
    }
};

} // namespace

GameWindow::GameWindow(QQmlApplicationEngine& engine, App& app) : engine(engine), game(app)
{
    qml_register_types_Korvane();
    QCoreApplication::instance()->installEventFilter(new RedundantFrameFilter(&engine));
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
