import QtQuick
import Korvane

/// A shell that falls onto its tile, glowing, with its tail behind it.
Item {
    id: shell

    required property real tile
    required property real flight   // 0 when it comes into sight, 1 when it strikes
    readonly property real rise: 1 - flight * flight

    width: tile
    height: tile

    Item {
        width: shell.tile
        height: shell.tile
        x: -shell.rise * shell.tile * 1.2
        y: -shell.rise * shell.tile * 2.4
        scale: .65 + .9 * shell.rise
        opacity: Math.min(1, shell.flight * 5)

        Repeater {
            model: 4
            Glow {
                required property int index
                readonly property real size: shell.tile * (1.7 - index * .3)
                x: (shell.tile - size) / 2 - index * shell.tile * .13
                y: (shell.tile - size) / 2 - index * shell.tile * .27
                width: size
                height: size
                color: index ? Theme.fire : "#ffe9a8"
                opacity: 1 - index * .2
            }
        }
        Picture { name: "marks/shell"; size: shell.tile; rotation: 180 }
    }
}
