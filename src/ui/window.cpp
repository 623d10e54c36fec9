#include "ui/window.h"

#include <QQmlApplicationEngine>

void qml_register_types_Korvane();

GameWindow::GameWindow(QQmlApplicationEngine& engine, App& app) : engine(engine), game(app)
{
    qml_register_types_Korvane();
    engine.setInitialProperties({{"game", QVariant::fromValue(&game)}});
    engine.load(QStringLiteral("qrc:/qt-project.org/imports/Korvane/qml/Main.qml"));
}

GameWindow::~GameWindow() { qDeleteAll(engine.rootObjects()); }

bool GameWindow::IsOpen() const { return !engine.rootObjects().isEmpty(); }

void GameWindow::MoveLess()
{
    if (IsOpen())
        engine.rootObjects().front()->setProperty("lessMotion", true);
}
