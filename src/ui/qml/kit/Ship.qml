import QtQuick
import Korvane

/// A ship on the water. It lies with its bow to the left, or to the top when `vertical`.
Item {
    id: ship

    required property string name
    property real tile: 85
    property real row: 0
    property real column: 0
    property bool vertical: false
    property bool sunk: false
    property bool lifted: false
    property bool moored: lifted   // not in the water: nothing moves around it
    property bool sailing: false
    property bool kept: true   // its picture, from one tick of the clock to the next; a whole fleet may do that at once
    readonly property int tiles: Theme.shipLengths[name]

    /// The tiles it lies on, by their ids.
    function places() {
        return Array.from({ length: tiles }, (_, i) => vertical ? (row + i) * 8 + column : row * 8 + column + i)
    }

    x: column * tile
    y: row * tile
    width: vertical ? tile : tiles * tile
    height: vertical ? tiles * tile : tile

    Image {
        id: picture
        visible: false
        source: "qrc:/assets/ships/" + ship.name + ".svg"
        sourceSize.height: Math.ceil(ship.tile * Theme.sharpness)
    }

    // Turning the picture would turn its light; swapping x and y keeps the light in the upper left.
    Item {
        transform: Matrix4x4 {
            matrix: ship.vertical ? Qt.matrix4x4(0, 1, 0, 0, 1, 0, 0, 0, 0, 0, 1, 0, 0, 0, 0, 1) : Qt.matrix4x4()
        }

        ShaderEffect {
            readonly property vector2d size: Qt.vector2d(ship.tiles * ship.tile, ship.tile)
            readonly property real margin: ship.tile * (ship.sailing ? 1.8 : .4)
            readonly property real speed: ship.sailing ? 1 : 0
            readonly property real time: ship.sailing ? Clock.time : ship.moored ? 0 : Clock.slowTime
            readonly property real unit: ship.tile / 85
            readonly property color water: Theme.island.deep
            readonly property Image source: picture
            property real lift: ship.lifted ? 1 : 0
            property real sunk: ship.sunk ? 1 : 0

            x: -margin
            y: -margin
            width: size.x + 2 * margin
            height: size.y + 2 * margin
            layer.enabled: ship.kept
            layer.smooth: true
            layer.textureSize: Theme.texture(this)
            fragmentShader: "qrc:/assets/shaders/ship.frag.qsb"

            Behavior on lift { NumberAnimation { duration: Theme.press; easing.type: Easing.OutBack } }
            Behavior on sunk { NumberAnimation { duration: Theme.flight * 2; easing.type: Easing.InQuad } }
        }
    }
}
