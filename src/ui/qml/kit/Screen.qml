import QtQuick
import Korvane

/// A screen's canvas in the middle of the window, as large as fits: 1080 by 1920 units, or the `room` that it needs.
/// Persian screens are mirrored. `backdrop` fills the whole window. A header that sits at its edge, or a footer, moves
/// out by `spare`. In a wide window most screens show `halves` beside each other, each as wide as the whole canvas was.
Item {
    id: screen

    property alias backdrop: behind.data
    default property alias content: canvas.data
    readonly property alias canvas: canvas
    property size room: Qt.size(1080, 1920)
    readonly property bool wide: width > height
    readonly property size halves: wide ? Qt.size(2160, 1204) : Qt.size(1080, 1920)
    readonly property real unit: Math.min(width / room.width, height / room.height)
    readonly property real spare: (height / unit - room.height) / 2

    LayoutMirroring.enabled: Theme.persian
    LayoutMirroring.childrenInherit: true

    Item {
        id: behind
        width: screen.width / screen.unit
        height: screen.height / screen.unit
        scale: screen.unit
        transformOrigin: Item.TopLeft
    }
    Item {
        id: canvas
        width: screen.room.width
        height: screen.room.height
        x: (screen.width - width * scale) / 2
        y: (screen.height - height * scale) / 2
        scale: screen.unit
        transformOrigin: Item.TopLeft
    }
}
