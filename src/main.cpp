#include <QGuiApplication>
#include <QQmlApplicationEngine>

#include "ui/window.h"

int main(int argc, char** argv)
{
    QGuiApplication application(argc, argv);
    QQmlApplicationEngine engine;
    ShowWindow(engine);
    return engine.rootObjects().isEmpty() ? 1 : application.exec();
}
