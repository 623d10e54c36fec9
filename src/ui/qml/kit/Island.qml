import QtQuick
import Korvane

/// An island in the sea. The land is drawn once; only its light keeps moving.
Item {
    id: view

    property IslandLook island: Theme.island

    ShaderEffect {
        id: land
        readonly property real seed: view.island.seed
        readonly property real peak: view.island.peak
        readonly property real spread: view.island.spread
        readonly property real crater: view.island.crater
        readonly property real crystals: view.island.crystals
        readonly property real terrace: view.island.terrace
        readonly property real trees: view.island.trees
        readonly property real streams: view.island.streams
        readonly property color sand: view.island.sand
        readonly property color grass: view.island.grass
        readonly property color rock: view.island.rock
        readonly property color cap: view.island.cap
        readonly property color leaf: view.island.leaf
        readonly property color glow: view.island.glow
        readonly property color light: view.island.light
        readonly property color sky: Qt.tint("#6474a8", Qt.rgba(view.island.sky.r, view.island.sky.g, view.island.sky.b, .35))

        width: view.width
        height: view.height
        fragmentShader: "qrc:/assets/shaders/island.frag.qsb"
    }
    ShaderEffectSource {
        anchors.fill: parent
        sourceItem: land
        hideSource: true
        live: false
        textureSize: Qt.size(width * 1.5, height * 1.5)
    }
}
