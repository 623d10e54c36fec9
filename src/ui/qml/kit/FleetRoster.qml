import QtQuick
import Korvane

/// A fleet side by side, two tiles wide and nine long, or turned if `lying`. Sunk ships are crossed out.
Item {
    id: roster

    required property var ships  // see BoardView
    property var paint: ({})     // paint schemes by ship name
    property real tile: 62
    property bool lying: false

    width: (lying ? 9 : 2) * tile
    height: (lying ? 2 : 9) * tile
    LayoutMirroring.enabled: false

    Repeater {
        model: roster.ships
        Ship {
            id: berth
            required property var modelData
            readonly property var place: ({ destroyer: [7, 1], submarine: [4, 1], cruiser: [5, 0], korvane: [0, 1], carrier: [0, 0] })[name]

            name: modelData.kind
            skin: roster.paint[name] || 0
            row: place[roster.lying ? 1 : 0]
            column: place[roster.lying ? 0 : 1]
            vertical: !roster.lying
            tile: roster.tile
            sunk: modelData.sunk
            lifted: !sunk
            moored: true

            Picture {
                anchors.centerIn: parent
                visible: berth.sunk
                name: "marks/sunk"
                size: berth.tile * 1.7
            }
        }
    }
}
