import QtQuick
import Korvane

/// A weapon and its loading progress: its picture fills with colour, and a bar lights up for each turn.
Plate {
    id: slot

    required property string weapon
    required property int turnsToLoad
    property int turnsLeft: 0
    property bool chosen: false
    property bool locked: false   // also for the rest of a turn in which a special weapon was fired
    readonly property bool ready: !locked
    readonly property real loaded: 1 - turnsLeft / turnsToLoad
    signal clicked()
    signal refused()

    width: 200
    height: 246
    lip: 10
    brass: chosen
    rim: chosen ? 6 : 4
    glow: chosen ? .7 : 0
    color: chosen ? Theme.tool : ready ? Theme.lacquer : Theme.night
    deepColor: chosen ? Theme.toolDeep : ready ? Theme.lacquerDeep : Theme.ink

    Picture {
        id: shade
        anchors { horizontalCenter: parent.horizontalCenter; top: parent.top; topMargin: 18 }
        name: "weapons/" + slot.weapon
        size: 156
        opacity: slot.ready ? 0 : .28
    }
    Item {
        anchors { left: shade.left; right: shade.right; bottom: shade.bottom }
        height: shade.size * slot.loaded
        clip: true
        Picture { anchors.bottom: parent.bottom; name: "weapons/" + slot.weapon; size: shade.size }
    }
    Letters {
        anchors.centerIn: shade
        visible: slot.turnsLeft > 0
        text: slot.turnsLeft
        size: Theme.headingSize
    }
    Row {
        anchors { horizontalCenter: parent.horizontalCenter; bottom: parent.bottom; bottomMargin: 22 }
        spacing: 6
        Repeater {
            model: slot.turnsToLoad
            Rectangle {
                readonly property bool lit: index < slot.turnsToLoad - slot.turnsLeft
                width: (156 - 6 * (slot.turnsToLoad - 1)) / slot.turnsToLoad
                height: 14
                radius: 4
                color: lit ? slot.ready ? Theme.good : Theme.go : "#33506e"
                border { width: 2; color: Theme.ink }
            }
        }
    }
    Tap { enabled: !slot.locked; onTapped: slot.clicked() }
    TapHandler {
        enabled: slot.locked
        onTapped: {
            slot.Window.window.sounded("weapon_tap")
            slot.refused()
        }
    }
}
