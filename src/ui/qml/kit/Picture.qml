import QtQuick
import Korvane

/// An SVG from the assets, sharp at any size. `name` is a path such as "icons/coin".
Image {
    required property string name
    property real size: 64

    width: size
    height: size
    source: "qrc:/assets/" + name + ".svg"
    sourceSize.height: Math.ceil(size * Theme.sharpness)
}
