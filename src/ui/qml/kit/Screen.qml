import QtQuick
import Korvane

/// A screen's canvas of 1080 by 1920 units, scaled to the window. Persian screens are mirrored.
Item {
    id: screen

    default property alias content: canvas.data

    LayoutMirroring.enabled: Theme.persian
    LayoutMirroring.childrenInherit: true

    Item {
        id: canvas
        width: 1080
        height: 1920
        x: (screen.width - width * scale) / 2
        scale: Math.min(screen.width / width, screen.height / height)
        transformOrigin: Item.TopLeft
    }
}
