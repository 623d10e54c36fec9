import QtQuick
import Korvane
import QtQuick.Shapes

/// The time left in a turn, as a number and a ring.
Plate {
    id: timer

    required property real seconds
    required property real turnTime   // duration of a turn in seconds
    readonly property int wholeSeconds: Math.floor(seconds)
    property bool hurry: false

    width: 156
    height: 156
    cut: 46
    brass: true
    rim: 5

    Shape {
        anchors.fill: parent
        layer.enabled: true
        layer.samples: 4

        component Ring: ShapePath {
            property real share: 1
            fillColor: "transparent"
            strokeWidth: 11
            capStyle: ShapePath.RoundCap
            PathAngleArc {
                centerX: timer.width / 2; centerY: timer.height / 2
                radiusX: 58; radiusY: 58
                startAngle: -90
                sweepAngle: 360 * share
            }
        }
        Ring { strokeColor: Theme.ink }
        Ring { share: timer.seconds / timer.turnTime; strokeColor: timer.hurry ? Theme.fire : Theme.own }
    }
    onWholeSecondsChanged: if (hurry && !Theme.calm) beat.restart()
    SequentialAnimation {
        id: beat
        NumberAnimation { target: figure; property: "scale"; to: 1.45; duration: Theme.press; easing.type: Easing.OutQuad }
        NumberAnimation { target: figure; property: "scale"; to: 1; duration: Theme.slide; easing.type: Easing.OutCubic }
    }
    Label {
        id: figure
        anchors.centerIn: parent
        text: timer.wholeSeconds
        color: timer.hurry ? Theme.fire : Theme.text
        font { pixelSize: Theme.keySize; weight: Font.Black }
    }
}
