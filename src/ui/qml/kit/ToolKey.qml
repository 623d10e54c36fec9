import QtQuick
import Korvane

/// A small eight-sided key with only a picture on it.
PushButton {
    property real size: 150

    width: size
    height: size * .93
    cut: size * .28
    lip: size * .1
    color: Theme.tool
    deepColor: Theme.toolDeep
}
