import QtQuick
import Korvane

/// A panel that rises over its screen. A touch beside it, or its own key, closes it.
Item {
    id: sheet

    property string title
    property alias panelHeight: panel.height
    default property alias content: body.data
    property bool closable: true   // by the player
    readonly property bool opened: shown > 0
    property real shown: 0
    signal dismissed()             // by the player

    function open() {
        shown = 1
        Window.window.sounded("popup_show")
    }
    function close() {
        if (!shown)
            return
        shown = 0
        Window.window.sounded("popup_close")
    }
    function dismiss() {
        close()
        dismissed()
    }

    anchors.fill: parent
    visible: opacity > 0
    opacity: shown
    z: 10
    Behavior on shown { enabled: !Theme.calm; NumberAnimation { duration: Theme.slide; easing.type: Easing.OutCubic } }

    Rectangle {
        anchors { fill: parent; margins: -2000 }
        color: Theme.ink
        opacity: .72
        TapHandler { gesturePolicy: TapHandler.ReleaseWithinBounds; enabled: sheet.closable; onTapped: sheet.dismiss() }
    }
    Plate {
        id: panel
        anchors.horizontalCenter: parent.horizontalCenter
        y: (parent.height - height) / 2 + (1 - sheet.shown) * 160
        width: 920
        height: 900
        cut: 44
        rim: 7
        brass: true
        TapHandler { gesturePolicy: TapHandler.ReleaseWithinBounds }

        Letters {
            anchors.horizontalCenter: parent.horizontalCenter
            y: 36
            text: sheet.title
            size: Theme.headingSize
        }
        ToolKey {
            objectName: "close"
            anchors { right: parent.right; rightMargin: -22; top: parent.top; topMargin: -28 }
            size: 116
            icon: "close"
            visible: sheet.closable
            onClicked: sheet.dismiss()
        }
        Item { id: body; anchors { fill: parent; margins: 56; topMargin: 180 } }
    }
}
