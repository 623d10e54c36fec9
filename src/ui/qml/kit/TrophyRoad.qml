import QtQuick
import Korvane

/// An island's rewards along a road of trophies. A step is { at, icon }.
Item {
    id: road

    required property int trophies
    required property var steps
    readonly property real reached: {
        const next = steps.findIndex(step => step.at > trophies)
        if (next < 0)
            return 1
        const from = next ? steps[next - 1].at : 0
        return (next + (trophies - from) / (steps[next].at - from)) / steps.length
    }

    height: 190

    Meter {
        id: track
        anchors { left: parent.left; right: parent.right; rightMargin: 50; top: parent.top; topMargin: 60 }
        height: 36
        cut: 12
        share: road.reached
        fill: Theme.go
        deepFill: Theme.goDeep
    }
    Picture { anchors { horizontalCenter: track.left; verticalCenter: track.verticalCenter } name: "icons/trophy"; size: 108 }
    Label {
        anchors { horizontalCenter: track.left; bottom: parent.bottom; bottomMargin: -10 }
        text: Theme.number(road.trophies)
        font { pixelSize: Theme.smallSize; weight: Font.Black }
        color: Theme.go
    }
    Repeater {
        model: road.steps
        Item {
            id: step
            required property int index
            required property var modelData
            readonly property bool won: modelData.at <= road.trophies
            readonly property bool next: !won && (index === 0 || road.steps[index - 1].at <= road.trophies)

            anchors { left: parent.left; leftMargin: track.width * (index + 1) / road.steps.length - width / 2 }
            width: 124
            height: parent.height

            Plate {
                id: medal
                anchors { horizontalCenter: parent.horizontalCenter; verticalCenter: parent.top; verticalCenterOffset: 78 }
                width: step.next ? 136 : 116
                height: width
                cut: width * .29
                lip: 8
                brass: step.won || step.next
                glow: step.next ? .8 : 0
                color: step.won ? Qt.lighter(Theme.goodDeep, 1.3) : step.next ? Theme.tool : Theme.lacquer
                deepColor: step.won ? Qt.darker(Theme.goodDeep, 1.4) : step.next ? Theme.toolDeep : Theme.lacquerDeep

                Picture { anchors.centerIn: parent; name: step.modelData.icon; size: medal.width * .66; opacity: step.won ? .55 : 1 }
                Picture { anchors.centerIn: parent; name: "icons/check"; size: 78; visible: step.won }
            }
            Label {
                anchors { horizontalCenter: parent.horizontalCenter; bottom: parent.bottom; bottomMargin: -10 }
                text: Theme.number(step.modelData.at)
                font.pixelSize: Theme.smallSize
                color: step.next ? Theme.brassLight : Theme.textQuiet
            }
        }
    }
}
