import QtQuick
import Korvane

/// The same mark on several tiles of a board: "miss", "hit", "sunk", "aim" or "heart". A place is [row, column].
Item {
    id: marks

    required property string kind
    required property var places

    anchors.fill: parent

    SequentialAnimation on opacity {
        running: marks.kind === "aim"
        loops: Animation.Infinite
        NumberAnimation { to: .8; duration: Theme.breath; easing.type: Easing.InOutSine }
        NumberAnimation { to: 1; duration: Theme.breath; easing.type: Easing.InOutSine }
    }

    component Spot: Item {
        required property var modelData
        width: marks.width / 8
        height: width
        x: modelData[1] * width
        y: modelData[0] * width
    }

    Repeater {
        model: marks.kind === "hit" ? marks.places : []
        Spot {
            Glow { anchors { fill: parent; margins: -parent.width * .55 } color: "#ff4a0a" }
        }
    }
    Repeater {
        model: marks.places
        Spot {
            Picture { name: "marks/" + marks.kind; size: parent.width }
        }
    }
    Smoke { anchors.fill: parent; places: marks.kind === "hit" ? marks.places : [] }
}
