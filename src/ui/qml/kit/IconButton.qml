import QtQuick
import Korvane

/// A small octagonal button with an icon.
PushButton {
    property real size: 150

    width: size
    height: size * .93
    cut: size * .28
    lip: size * .1
    color: Theme.tool
    deepColor: Theme.toolDeep
}
