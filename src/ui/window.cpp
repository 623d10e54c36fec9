#include "ui/window.h"

#include <QQmlApplicationEngine>
#include <QSurfaceFormat>

void qml_register_types_Korvane();

void ShowWindow(QQmlApplicationEngine& engine)
{
    qml_register_types_Korvane();
    QSurfaceFormat format = QSurfaceFormat::defaultFormat();
    format.setSamples(4);
    QSurfaceFormat::setDefaultFormat(format);
    engine.load(QStringLiteral("qrc:/qt-project.org/imports/Korvane/qml/Main.qml"));
}
