import QtQuick
import Korvane

/// A board of 8 × 8 tiles, framed like a sea chart. Its children are positioned by `row` and `column`. It is never mirrored.
Item {
    id: board

    property real tile: 85
    property real frame: 20
    property color deep: Theme.island.deep
    property color shallow: Theme.island.shallow
    property bool active: false
    property real tide: 20   // time of the water
    default property alias content: waters.data

    width: 8 * tile
    height: 8 * tile
    LayoutMirroring.enabled: false
    LayoutMirroring.childrenInherit: true

    // The water moves slowly, so it uses every other tick. An inactive board runs at a quarter of the speed with a quarter
    // of the updates, which costs almost nothing.
    Connections {
        target: Clock
        enabled: board.visible
        function onTickChanged() {
            if (Clock.tick % (board.active ? 2 : 8) === 0)
                board.tide = 20 + (board.tide - 20 + 2 / Clock.rate) % 600
        }
    }
    Sea {
        anchors { fill: parent; margins: -4 }
        time: board.tide
        tile: board.tile
        deep: board.deep
        shallow: board.shallow
        foam: .3
        relief: .6
    }

    Repeater {
        model: 14
        Rectangle {
            readonly property bool upright: index < 7
            readonly property real place: (index % 7 + 1) * board.tile - 1
            x: upright ? place : 0
            y: upright ? 0 : place
            width: upright ? 4 : board.width
            height: upright ? board.height : 4
            color: Theme.ink
            opacity: .28

            Rectangle {
                width: parent.upright ? 2 : parent.width
                height: parent.upright ? parent.height : 2
                color: "#e4f7ff"
            }
        }
    }

    Item { id: waters; anchors.fill: parent }

    Plate {
        anchors { fill: parent; margins: -board.frame }
        opening: board.frame
        rim: 4
        brass: board.active
        glow: board.active ? .35 : 0
        glowColor: Theme.go
    }

    // The border of a sea chart: alternating light and dark segments, one per tile.
    Repeater {
        model: 24
        Rectangle {
            readonly property int side: index / 6
            readonly property real along: (index % 6 + 1) * board.tile + 3
            readonly property real across: (side % 2 ? board.width + board.frame / 2 : -board.frame / 2) - 2
            x: side < 2 ? along : across
            y: side < 2 ? across : along
            width: side < 2 ? board.tile - 6 : 4
            height: side < 2 ? 4 : board.tile - 6
            color: index % 2 ? Theme.ink : board.active ? Theme.brass : Theme.steelLight
            opacity: .8
        }
    }

    Repeater {
        model: 4
        Picture {
            required property int index
            name: "marks/stud"
            size: board.frame * 2.3
            x: (index % 2 ? board.width + board.frame * .2 : -board.frame * .2) - size / 2
            y: (index > 1 ? board.height + board.frame * .2 : -board.frame * .2) - size / 2
        }
    }
}
