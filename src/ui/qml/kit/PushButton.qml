import QtQuick
import Korvane

/// A key that sinks onto its lip when pressed.
Item {
    id: button

    property string text
    property string icon
    property bool mirrored: false
    property real textSize: Theme.headingSize
    property color color: Theme.go
    property color deepColor: Theme.goDeep
    property color edge: Qt.darker(deepColor, 2.6)
    property real lip: 18
    property real cut: Theme.keyCut
    property real glow: 0
    readonly property bool down: touch.pressed
    signal clicked()

    implicitHeight: 150

    Plate {
        id: face
        y: button.down ? button.lip - 4 : 0
        width: parent.width
        height: parent.height
        lip: button.down ? 4 : button.lip
        cut: button.cut
        color: button.color
        deepColor: button.deepColor
        wallColor: Qt.darker(button.deepColor, 2.1)
        glowColor: button.color
        glow: button.glow
        gloss: .13
        rim: 6
        brass: true
        Behavior on y { NumberAnimation { duration: Theme.press; easing.type: Easing.OutQuad } }

        Row {
            anchors.centerIn: parent
            spacing: Theme.gap
            Picture {
                anchors.verticalCenter: parent.verticalCenter
                visible: button.icon
                name: "icons/" + (button.icon || "play")
                mirror: button.mirrored
                size: button.text ? button.textSize * 1.25 : button.height * .62
            }
            Letters {
                anchors.verticalCenter: parent.verticalCenter
                visible: button.text
                text: button.text
                size: button.textSize
                edge: button.edge
            }
        }
    }
    TapHandler { id: touch; onTapped: button.clicked() }
}
