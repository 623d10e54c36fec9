import QtQuick
import Korvane

/// A player's weapons in a row.
Row {
    id: loadout

    property var weapons: []
    property real size: 104

    spacing: Theme.gap

    Repeater {
        model: loadout.weapons
        Plate {
            required property string modelData
            width: loadout.size
            height: loadout.size
            cut: loadout.size * .26
            Picture { anchors.centerIn: parent; name: "weapons/" + parent.modelData; size: loadout.size * .78 }
        }
    }
}
