import QtQuick
import Korvane

/// Calm, dark water as a background for panels and boards, with the island's light on the horizon.
Item {
    property real light: .7

    layer.enabled: true
    layer.textureSize: Theme.texture(this)

    Sea {
        anchors.fill: parent
        tile: 260
        deep: Qt.darker(Theme.island.sky, 1.5)
        shallow: Qt.lighter(Theme.island.sky, 1.5)
        detail: .4
        still: true
        foam: 0
        relief: .3
    }
    Glow {
        anchors.horizontalCenter: parent.horizontalCenter
        y: -height * .62
        width: parent.width * 2.2
        height: parent.height * .9
        opacity: parent.light
    }
    Rectangle {
        anchors.fill: parent
        gradient: Gradient {
            GradientStop { position: .3; color: Theme.shade(0) }
            GradientStop { position: 1; color: Theme.shade(.8) }
        }
    }
}
