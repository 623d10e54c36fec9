import QtQuick
import Korvane

/// What something costs in coins.
Plate {
    id: tag

    required property int amount

    width: row.width + 56
    height: 60
    cut: 18
    brass: true

    Row {
        id: row
        anchors.centerIn: parent
        spacing: 10
        Picture { anchors.verticalCenter: parent.verticalCenter; name: "icons/coin"; size: 46 }
        Label { anchors.verticalCenter: parent.verticalCenter; text: Theme.number(tag.amount); font.pixelSize: Theme.smallSize }
    }
}
