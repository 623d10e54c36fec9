import QtQuick
import Korvane

/// Animated water in the colours of an island. `tile` is the width of a tile in units.
ShaderEffect {
    id: sea

    property real detail: .6   // share of the pixels to compute; large, soft water needs few
    property bool still: false
    property real tile: 85
    property real foam: .5
    property real relief: 1
    property color deep: Theme.island.deep
    property color shallow: Theme.island.shallow
    property color light: Theme.island.light
    property real time: still ? 20 : Clock.waterAt(sea)
    readonly property vector2d extent: Qt.vector2d(width / tile, height / tile)
    readonly property real share: Theme.pixels * detail * (.5 + .5 * Theme.quality)

    layer.enabled: true
    layer.smooth: true
    layer.textureSize: Theme.texture(this, share)
    fragmentShader: "qrc:/assets/shaders/sea.frag.qsb"
}
