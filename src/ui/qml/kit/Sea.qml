import QtQuick
import Korvane

/// Living water in an island's colours. A tile of sea is `tile` units wide.
ShaderEffect {
    id: sea

    property real detail: .6   // share of the screen's pixels that are computed; soft, large water does with few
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
