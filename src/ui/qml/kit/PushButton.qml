import QtQuick
import Korvane

/// A key that stands on its wall and sinks when it is pressed. `objectName` is what the game calls it.
Item {
    id: button

    property string text
    property string icon
    property bool mirrored: false
    property real textSize: Theme.headingSize
    property color color: Theme.go
    property color deepColor: Theme.goDeep
    property real lip: 18
    property real cut: Theme.keyCut
    property real glow: 0
    readonly property bool down: touch.pressed
    readonly property color paint: enabled ? color : Theme.idle
    readonly property color deepPaint: enabled ? deepColor : Theme.idleDeep
    signal clicked()

    implicitHeight: 150

    Plate {
        y: button.down ? button.lip - 4 : 0
        width: parent.width
        height: parent.height
        lip: button.down ? 4 : button.lip
        cut: button.cut
        color: button.paint
        deepColor: button.deepPaint
        wallColor: Qt.darker(button.deepPaint, 2.1)
        glowColor: button.color
        glow: button.enabled ? button.glow : 0
        gloss: .13
        rim: 6
        brass: button.enabled
        Behavior on y { NumberAnimation { duration: Theme.press; easing.type: Easing.OutQuad } }

        Row {
            anchors.centerIn: parent
            spacing: Theme.gap
            opacity: button.enabled ? 1 : .6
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
                edge: Qt.darker(button.deepPaint, 2.6)
            }
        }
    }
    TapHandler {
        id: touch
        gesturePolicy: TapHandler.ReleaseWithinBounds
        onTapped: {
            button.Window.window.pressed(button.objectName)
            button.clicked()
        }
    }
}
