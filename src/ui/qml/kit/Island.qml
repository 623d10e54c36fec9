import QtQuick
import Korvane

/// An island in the sea.
Image {
    property string name: Theme.islandName

    source: "qrc:/assets/islands/" + name + ".webp"
    sourceSize.width: Math.ceil(width * Theme.sharpness * Theme.density)
}
