import QtQuick
import Korvane

/// The seven islands as seven lights on a string; the chosen one burns.
Row {
    id: lights

    readonly property var islands: [Islands.tropical, Islands.waterfall, Islands.sukura, Islands.ice, Islands.rune, Islands.volcano, Islands.superb]

    spacing: 18
    LayoutMirroring.enabled: false

    Repeater {
        model: lights.islands
        Item {
            id: lamp
            required property IslandLook modelData
            readonly property bool chosen: modelData === Theme.island

            anchors.verticalCenter: parent.verticalCenter
            width: chosen ? 38 : 24
            height: width

            Glow { anchors { fill: parent; margins: -40 } visible: lamp.chosen; color: lamp.modelData.glow }
            Plate {
                anchors.fill: parent
                cut: width * .3
                rim: lamp.chosen ? 4 : 3
                brass: lamp.chosen
                gloss: .3
                shadow: .3
                color: Qt.lighter(lamp.modelData.glow, lamp.chosen ? 1.2 : 1)
                deepColor: Qt.darker(lamp.modelData.glow, lamp.chosen ? 1.1 : 1.9)
            }
        }
    }
}
