import QtQuick
import Korvane

/// The land of an island with its shallow water, as rendered into the game's pictures.
ShaderEffect {
    property IslandLook look
    readonly property real seed: look.seed
    readonly property real peak: look.peak
    readonly property real spread: look.spread
    readonly property real crater: look.crater
    readonly property real crystals: look.crystals
    readonly property real palms: look.palms
    readonly property real lagoon: look.lagoon
    readonly property real terrace: look.terrace
    readonly property real trees: look.trees
    readonly property real streams: look.streams
    readonly property color sand: look.sand
    readonly property color grass: look.grass
    readonly property color rock: look.rock
    readonly property color cap: look.cap
    readonly property color leaf: look.leaf
    readonly property color glow: look.glow
    readonly property color light: look.light
    readonly property color sky: Qt.tint("#6474a8", Qt.rgba(look.sky.r, look.sky.g, look.sky.b, .35))
}
