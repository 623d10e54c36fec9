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
    readonly property var hits: {
        const places = []   // as on a board, where a row has eight
        rows.forEach((row, y) => Array.from(row).forEach((mark, x) => { if (mark !== ".") places.push(y * 8 + x) }))
        return places
    }
    signal fired()                 // once more

    width: shape.width
    height: shape.height
    LayoutMirroring.enabled: false
    LayoutMirroring.childrenInherit: true

    WeaponShape { id: shape; rows: salvo.rows; tile: salvo.tile }
    Repeater {
        model: salvo.fires ? salvo.hits : []
        Item {
            required property int modelData
            x: modelData % 8 * salvo.tile
            y: Math.floor(modelData / 8) * salvo.tile
            Shell { visible: !salvo.struck; tile: salvo.tile; flight: salvo.flight }
            Loader {
                active: salvo.struck
                sourceComponent: Shot { width: salvo.tile; height: salvo.tile; outcome: BoardView.Hit; fresh: true }
            }
        }
    }
    Waves { id: waves; tile: salvo.tile }

    SequentialAnimation {
        running: salvo.fires
        loops: Animation.Infinite
        NumberAnimation { target: salvo; property: "flight"; from: 0; to: 1; duration: Theme.flight }
        ScriptAction {
            script: {
                salvo.struck = true
                salvo.hits.forEach(place => waves.blast(place))
            }
        }
        PauseAnimation { duration: 2 * Theme.flight }
        ScriptAction {
            script: {
                salvo.struck = false
                salvo.fired()
            }
        }
    }
}
