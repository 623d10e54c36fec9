import QtQuick
import Korvane

/// Words cast in metal, for titles and large buttons.
Item {
    id: letters

    property alias text: words.text
    property alias size: words.font.pixelSize
    property color light: "#ffffff"
    property color shade: "#dcebf7"
    property color edge: Theme.ink
    property real outline: size * .07
    property real lip: size * .05
    property real shine: -1
    readonly property real margin: outline + lip + 16

    implicitWidth: words.implicitWidth
    implicitHeight: words.implicitHeight

    Text {
        id: words
        font.family: Theme.fontFamily
        font.weight: Font.Black
        font.pixelSize: Theme.headingSize
        color: "white"
    }

    ShaderEffectSource {
        id: cast
        sourceItem: words
        hideSource: true
        visible: false
        sourceRect: Qt.rect(-letters.margin, -letters.margin, body.width, body.height)
        textureSize: Qt.size(body.width * 2, body.height * 2)
        smooth: true
    }

    ShaderEffect {
        id: body
        readonly property var source: cast
        readonly property vector2d size: Qt.vector2d(width, height)
        readonly property real outline: letters.outline
        readonly property real lip: letters.lip
        readonly property real shine: letters.shine
        readonly property vector2d face: Qt.vector2d(height * .32, height * .68)
        readonly property color light: letters.light
        readonly property color shade: letters.shade
        readonly property color edge: letters.edge

        x: -letters.margin
        y: -letters.margin
        width: words.implicitWidth + 2 * letters.margin
        height: words.implicitHeight + 2 * letters.margin
        layer.enabled: true   // the outline is costly; this keeps it until the words change
        fragmentShader: "qrc:/assets/shaders/letters.frag.qsb"
    }
}
