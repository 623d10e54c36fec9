import QtQuick
import Korvane

/// A switch for a setting.
Item {
    id: control

    required property string icon
    required property string text
    required property bool on
    signal toggled(bool on)

    width: parent.width
    height: 130

    Picture { id: picture; anchors { left: parent.left; verticalCenter: parent.verticalCenter } name: "icons/" + control.icon; size: 92 }
    Label {
        anchors { left: picture.right; leftMargin: 32; right: track.left; verticalCenter: parent.verticalCenter }
        text: control.text
        font.pixelSize: 50
        horizontalAlignment: Text.AlignLeft
    }
    Plate {
        id: track
        anchors { right: parent.right; verticalCenter: parent.verticalCenter }
        width: 176
        height: 88
        cut: 28
        sunken: true
        color: control.on ? Theme.goodDeep : Theme.ink
        deepColor: control.on ? Qt.lighter(Theme.goodDeep, 1.4) : Theme.night

        Plate {
            readonly property bool atEnd: control.on !== Theme.persian
            x: atEnd ? track.width - width - 8 : 8
            y: 6
            width: 76
            height: 72
            cut: 22
            lip: 6
            brass: true
            color: control.on ? Theme.good : Theme.idle
            deepColor: control.on ? Theme.goodDeep : Theme.idleDeep
            Behavior on x { NumberAnimation { duration: Theme.press; easing.type: Easing.OutQuad } }
        }
    }
    TapHandler { onTapped: control.toggled(!control.on) }   // the setting plays the sound and vibration
}
