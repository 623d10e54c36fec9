import QtQuick
import Korvane

/// A glowing shell with a tail that falls onto its tile, followed by a splash.
Item {
    id: shell

    required property real tile
    required property real flight   // 0 at the start, 1 when it hits
    property vector2d fall: Qt.vector2d(1.2, 2.4)   // distance of the fall, in tiles
    property real size: 1           // of the shell; 0 under water, where it is invisible
    readonly property real rise: 1 - flight * flight
    readonly property vector2d tail: fall.normalized().times(.3 * tile)

    width: tile
    height: tile
    visible: flight > 0

    Item {
        width: shell.tile
        height: shell.tile
        x: -shell.rise * shell.tile * shell.fall.x
        y: -shell.rise * shell.tile * shell.fall.y
        scale: (.65 + .9 * shell.rise) * shell.size
        opacity: Math.min(1, shell.flight * 5)
        visible: shell.size && shell.flight <= 1

        Repeater {
            model: 4
            Glow {
                required property int index
                readonly property real size: shell.tile * (1.7 - index * .3)
                x: (shell.tile - size) / 2 - index * shell.tail.x
                y: (shell.tile - size) / 2 - index * shell.tail.y
                width: size
                height: size
                color: index ? Theme.fire : "#ffe9a8"
                opacity: 1 - index * .2
            }
        }
        Picture { name: "marks/shell"; size: shell.tile; rotation: 20 + Theme.heading(shell.fall) }
    }
    Glow {
        anchors { fill: parent; margins: -shell.tile * Math.min(.5, shell.flight - 1) }
        visible: shell.flight > 1
        color: "#e8fbff"
    }
}
