import QtQuick
import Korvane

/// Living water in an island's colours. A tile of sea is `tile` units wide.
ShaderEffect {
    id: sea

    property real detail: 1   // share of the pixels that are computed; soft, large water does with fewer
    property real tile: 85
    property real foam: .5
    property real relief: 1
    property color deep: Theme.island.deep
    property color shallow: Theme.island.shallow
    property color light: Theme.island.light
    readonly property real time: Clock.time
    readonly property vector2d extent: Qt.vector2d(width / tile, height / tile)

    layer.enabled: detail < 1
    layer.smooth: true
    layer.textureSize: Qt.size(Math.ceil(sea.width * sea.detail), Math.ceil(sea.height * sea.detail))
    fragmentShader: "qrc:/assets/shaders/sea.frag.qsb"
}
