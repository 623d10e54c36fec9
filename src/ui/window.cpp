#include "ui/window.h"

#include <QQmlApplicationEngine>

void qml_register_types_Korvane();

GameWindow::GameWindow(QQmlApplicationEngine& engine, App& app)
    : engine(engine),
      screens(app),
      loading(app),
      player(app),
      settings(app),
      fleet(app),
      search(app),
      way(app),
      match(app)
{
    qml_register_types_Korvane();
    const auto given = [](QObject& presenter) { return QVariant::fromValue(&presenter); };
    engine.setInitialProperties({{"screens", given(screens)},
                                 {"loading", given(loading)},
                                 {"player", given(player)},
                                 {"settings", given(settings)},
                                 {"fleet", given(fleet)},
                                 {"search", given(search)},
                                 {"way", given(way)},
                                 {"match", given(match)}});
    engine.load(QStringLiteral("qrc:/qt-project.org/imports/Korvane/qml/Main.qml"));
}

GameWindow::~GameWindow() { qDeleteAll(engine.rootObjects()); }

bool GameWindow::IsOpen() const { return !engine.rootObjects().isEmpty(); }

void GameWindow::MoveLess()
{
    if (IsOpen())
        engine.rootObjects().front()->setProperty("lessMotion", true);
}
