import QtQuick
import Korvane

/// What a weapon hits, on a small sea. While it `fires`, shells fall there again and again.
Item {
    id: salvo

    required property var rows     // as in a WeaponShape
    property real tile: 56
    property bool fires: false
    property real flight: 0        // of the shells
    property bool struck: false
    readonly property var hits: [].concat(...rows.map((row, y) => Array.from(row, (mark, x) => ({ mark, x, y })))).filter(tile => tile.mark !== ".")
    signal fired()                 // once more

    width: shape.width
    height: shape.height
    LayoutMirroring.enabled: false
    LayoutMirroring.childrenInherit: true

    WeaponShape { id: shape; rows: salvo.rows; tile: salvo.tile }
    Repeater {
        model: salvo.fires ? salvo.hits : []
        Item {
            required property var modelData
            x: modelData.x * salvo.tile
            y: modelData.y * salvo.tile
            Shell { visible: !salvo.struck; tile: salvo.tile; flight: salvo.flight }
            Loader {
                active: salvo.struck
                sourceComponent: Shot { width: salvo.tile; height: salvo.tile; outcome: BoardView.Hit; fresh: true }
            }
        }
    }

    SequentialAnimation {
        running: salvo.fires
        loops: Animation.Infinite
        NumberAnimation { target: salvo; property: "flight"; from: 0; to: 1; duration: Theme.flight }
        PropertyAction { target: salvo; property: "struck"; value: true }
        PauseAnimation { duration: 2 * Theme.flight }
        PropertyAction { target: salvo; property: "struck"; value: false }
        ScriptAction { script: salvo.fired() }
    }
}
