import QtQuick
import Korvane

/// Light that adds to what lies below it.
ShaderEffect {
    property color color: Theme.island.glow
    property real rays: 0
    readonly property real time: rays > 0 ? Clock.slowTime : 0

    fragmentShader: "qrc:/assets/shaders/glow.frag.qsb"
}
