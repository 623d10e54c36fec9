import QtQuick
import Korvane

/// Keeps what lies in it as one picture until something in it changes: the frames between are put together from one
/// picture instead of dozens. `margin` is the room around it for light and shadow.
Item {
    id: kept

    property real margin: 60
    default property alias content: inside.data

    Item {
        anchors { fill: parent; margins: -kept.margin }
        layer.enabled: true
        layer.smooth: true
        layer.textureSize: Theme.texture(this, Theme.pixels)

        Item { id: inside; anchors { fill: parent; margins: kept.margin } }
    }
}
