import QtQuick
import Korvane

/// A canvas of 1080 × 1920 units, or of the size in `room`, centred in the window and scaled to fit. Mirrored in Persian.
/// `backdrop` fills the whole window. Headers and footers can move outwards by `spare` to reach the edge of the window. In a
/// wide window, most screens use `halves`: two columns, each as wide as the normal canvas.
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
