import QtQuick
import Korvane

/// The tiles that a weapon hits, on a small board. While `fires` is true, the shot is repeated.
Item {
    id: preview

    required property string weapon   // see Volley
    required property var rows     // see WeaponShape
    property real tile: 56
    property bool fires: false
    property real flight: 0
    property bool struck: false
    readonly property var hits: [].concat(...rows.map((row, y) => Array.from(row, (mark, x) => ({ mark, x, y })))).filter(tile => tile.mark !== ".")
    signal fired()                 // emitted after each shot

    width: shape.width
    height: shape.height
    LayoutMirroring.enabled: false
    LayoutMirroring.childrenInherit: true

    WeaponShape { id: shape; rows: preview.rows; tile: preview.tile }
    Repeater {
        model: preview.fires && preview.struck ? preview.hits : []
        Shot {
            required property var modelData
            x: modelData.x * preview.tile
            y: modelData.y * preview.tile
            width: preview.tile
            height: preview.tile
            outcome: BoardView.Hit
            fresh: true
        }
    }
    Volley { weapon: preview.weapon; tiles: preview.fires && !preview.struck ? preview.hits : []; tile: preview.tile; flight: preview.flight }

    SequentialAnimation {
        running: preview.fires
        loops: Animation.Infinite
        NumberAnimation { target: preview; property: "flight"; from: 0; to: 1; duration: Theme.flight }
        PropertyAction { target: preview; property: "struck"; value: true }
        PauseAnimation { duration: 2 * Theme.flight }
        PropertyAction { target: preview; property: "struck"; value: false }
        ScriptAction { script: preview.fired() }
    }
}
