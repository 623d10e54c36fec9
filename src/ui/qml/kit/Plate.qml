import QtQuick
import Korvane

/// The background of panels, buttons, trays and frames. Sunken ones are dark.
Item {
    id: plate

    property color color: sunken ? Theme.ink : Theme.lacquer
    property color deepColor: sunken ? Theme.night : Theme.lacquerDeep
    property color rimLight: Theme.steelLight
    property color rimShade: Theme.steelShade
    property color wallColor: Qt.darker(deepColor, 1.9)
    property color glowColor: Theme.go
    property real cut: Theme.cut
    property real lip: 0
    property real rim: 4
    property real opening: 0
    property real gloss: .06
    property real shadow: .45
    property real glow: 0
    property bool sunken: false
    property bool brass: false

    ShaderEffect {
        readonly property vector2d size: Qt.vector2d(plate.width, plate.height)
        readonly property real margin: 48
        readonly property real cut: plate.cut
        readonly property real lip: plate.lip
        readonly property real rim: plate.rim
        readonly property real opening: plate.opening
        readonly property real sunken: plate.sunken ? 1 : 0
        readonly property real gloss: plate.gloss
        readonly property real shadow: plate.sunken ? 0 : plate.shadow
        readonly property real glow: plate.glow
        readonly property color paintTop: plate.color
        readonly property color paintBottom: plate.deepColor
        readonly property color wall: plate.wallColor
        readonly property color rimLight: plate.brass ? Theme.brassLight : plate.rimLight
        readonly property color rimShade: plate.brass ? Theme.brassShade : plate.rimShade
        readonly property color glowColor: plate.glowColor

        anchors.fill: parent
        anchors.margins: -margin
        layer.enabled: true
        layer.smooth: true
        layer.textureSize: Theme.texture(this)
        fragmentShader: "qrc:/assets/shaders/plate.frag.qsb"
    }
}
