import QtQuick
import Korvane

/// Plain words, with a soft shadow so that they can stand on water.
Text {
    id: label

    color: Theme.text
    font.family: Theme.fontFamily
    font.weight: Font.Bold
    font.pixelSize: Theme.bodySize
    verticalAlignment: Text.AlignVCenter

    Text {
        anchors.fill: parent
        anchors.topMargin: 3
        anchors.bottomMargin: -3
        z: -1
        text: label.text
        font: label.font
        color: Theme.ink
        opacity: .7
        elide: label.elide
        wrapMode: label.wrapMode
        horizontalAlignment: label.horizontalAlignment
        verticalAlignment: label.verticalAlignment
    }
}
