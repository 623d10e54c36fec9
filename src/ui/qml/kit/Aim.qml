import QtQuick
import Korvane

/// The tiles that the next shot covers. A crosshair marks the tile around which the weapon rotates.
Item {
    id: aim

    required property var tiles
    property int centre: -1
    property string kind: "aim"
    property real time: 0   // time of the water, which drives the pulsing; an animation would redraw the window continuously
    readonly property real tile: width / 8

    anchors.fill: parent

    opacity: kind === "aim" && tiles.length && !Theme.calm ? .87 + .13 * Math.cos(time * Math.PI * 1000 / Theme.breath) : 1

    Repeater {
        model: aim.tiles
        Picture {
            required property int modelData
            x: modelData % 8 * aim.tile
            y: Math.floor(modelData / 8) * aim.tile
            name: "marks/" + aim.kind
            size: aim.tile
        }
    }
    Picture {
        x: aim.centre % 8 * aim.tile
        y: Math.floor(aim.centre / 8) * aim.tile
        visible: aim.centre >= 0
        name: "marks/crosshair"
        size: aim.tile
    }
}
