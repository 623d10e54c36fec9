import QtQuick
import Korvane

/// Light that is added to the items below.
ShaderEffect {
    id: glow

    property color color: Theme.island.glow
    property real rays: 0
    readonly property real time: rays > 0 ? Clock.foamAt(glow) : 0

    fragmentShader: "qrc:/assets/shaders/glow.frag.qsb"
}
