import QtQuick
import Korvane
import QtQuick.Shapes

/// The seconds that are left of a turn, as a number and as a ring that empties.
Plate {
    id: timer

    property int seconds: 30
    property int turnSeconds: 30
    readonly property bool hurry: seconds <= 10

    width: 156
    height: 156
    cut: 46
    brass: true
    rim: 5

    Shape {
        anchors.fill: parent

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
        Ring { share: timer.seconds / timer.turnSeconds; strokeColor: timer.hurry ? Theme.fire : Theme.own }
    }
    Label {
        anchors.centerIn: parent
        text: timer.seconds
        font { pixelSize: Theme.keySize; weight: Font.Black }
    }
}
