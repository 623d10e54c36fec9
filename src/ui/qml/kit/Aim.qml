import QtQuick
import Korvane

/// The tiles that the next shot covers; the sight marks the one on which the weapon turns.
Item {
    id: aim

    required property var tiles
    property int centre: -1
    property string kind: "aim"
    property real time: 0   // that of the water, with which it breathes: an animation would redraw the window all the time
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
        name: "marks/heart"
        size: aim.tile
    }
}
