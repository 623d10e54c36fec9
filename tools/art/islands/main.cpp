// Renders the islands into assets/islands, because their shader is too slow for phones and for every start of the game.
// Usage: draw_islands FOLDER [ISLAND...]     (default: all)
#include "app/data_files.h"
#include "economy/catalog.h"

#include <QDir>
#include <QEventLoop>
#include <QGuiApplication>
#include <QQmlComponent>
#include <QQmlEngine>
#include <QQuickItem>
#include <QQuickItemGrabResult>
#include <QQuickView>

#include <memory>

void qml_register_types_Korvane();

constexpr QSize size{1180, 1049};

int main(int argc, char** argv)
{
    QGuiApplication application(argc, argv);
    qml_register_types_Korvane();
    const QString folder = application.arguments().value(1);
    QStringList names = application.arguments().mid(2);
    if (names.isEmpty())
        for (const data::Island& island : ReadCatalog(DataFiles()).islands)
            names << QString::fromStdString(island.name);

    QQuickView view;
    view.resize(size);
    view.show();
    for (const QString& name : names) {
        QQmlComponent scene(view.engine());
        scene.setData("import Korvane\nLand { fragmentShader: \"file:" SHADER "\"; look: Islands." + name.toUtf8() +
                          " }",
                      QUrl::fromLocalFile(QStringLiteral(ISLANDS "/scene.qml")));
        const std::unique_ptr<QObject> root(scene.create());
        auto* island = qobject_cast<QQuickItem*>(root.get());
        if (!island)
            qFatal("%s", qPrintable(scene.errorString()));
        island->setParentItem(view.contentItem());
        island->setSize(size);

        const auto picture = island->grabToImage(size);
        QEventLoop drawn;
        QObject::connect(picture.get(), &QQuickItemGrabResult::ready, &drawn, &QEventLoop::quit);
        drawn.exec();
        if (!picture->image().save(QDir(folder).filePath(name + ".webp"), "webp", 88))
            qFatal("cannot write %s", qPrintable(name));
    }
}
