import QtQuick
import Korvane

/// The tiles that a weapon hits, on a small board. While `fires` is true, the shot is repeated.
Item {
    id: salvo

    required property string weapon   // see Volley
    required property var rows     // see WeaponShape
    property real tile: 56
    property bool fires: false
    property real flight: 0
    property bool struck: false
    readonly property var hits: [].concat(...rows.map((row, y) => Array.from(row, (mark, x) => ({ mark, x, y })))).filter(tile => tile.mark !== ".")
    signal fired()                 // emitted after each salvo

    width: shape.width
    height: shape.height
    LayoutMirroring.enabled: false
    LayoutMirroring.childrenInherit: true

    WeaponShape { id: shape; rows: salvo.rows; tile: salvo.tile }
    Repeater {
        model: salvo.fires && salvo.struck ? salvo.hits : []
        Shot {
            required property var modelData
            x: modelData.x * salvo.tile
            y: modelData.y * salvo.tile
            width: salvo.tile
            height: salvo.tile
            outcome: BoardView.Hit
            fresh: true
        }
    }
    Volley { weapon: salvo.weapon; tiles: salvo.fires && !salvo.struck ? salvo.hits : []; tile: salvo.tile; flight: salvo.flight }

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
