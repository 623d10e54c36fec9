import QtQuick
import Korvane

/// A screen's canvas of 1080 by 1920 units in the middle of the window, as large as fits. Persian screens are mirrored.
/// `backdrop` fills the whole window. A header that sits at its edge, or a footer, moves out by `spare`.
Item {
    id: screen

    property alias backdrop: behind.data
    default property alias content: canvas.data
    readonly property real unit: Math.min(width / 1080, height / 1920)
    readonly property real spare: (height / unit - 1920) / 2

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
        width: 1080
        height: 1920
        x: (screen.width - width * scale) / 2
        y: (screen.height - height * scale) / 2
        scale: screen.unit
        transformOrigin: Item.TopLeft
    }
}
