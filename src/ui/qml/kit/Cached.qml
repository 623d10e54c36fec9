import QtQuick
import Korvane

/// Caches its content as a single texture until something in it changes, so that other frames draw one texture instead of
/// dozens. `margin` is additional space for light and shadows.
Item {
    id: cached

    property real margin: 60
    default property alias content: inside.data

    Item {
        anchors { fill: parent; margins: -cached.margin }
        layer.enabled: true
        layer.smooth: true
        layer.textureSize: Theme.texture(this, Theme.pixels)

        Item { id: inside; anchors { fill: parent; margins: cached.margin } }
    }
}
