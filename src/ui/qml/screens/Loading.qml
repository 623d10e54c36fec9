import QtQuick
import Korvane

/// The first screen: the game's emblem and the loading progress.
Screen {
    id: screen

    required property LoadingView loading

    backdrop: Backdrop { anchors.fill: parent; light: 1 }

    Glow { anchors.centerIn: emblem; width: 1300; height: 1300; rays: 11; opacity: .5 }
    Picture { id: emblem; anchors.horizontalCenter: parent.horizontalCenter; y: 560; name: "marks/emblem"; size: 420 }
    Letters {
        anchors.horizontalCenter: parent.horizontalCenter
        y: 1020
        text: qsTr("KORVANE")
        size: 150
        golden: true
    }
    Meter {
        anchors.horizontalCenter: parent.horizontalCenter
        y: 1400
        width: 620
        height: 40
        visible: !screen.loading.problem
        share: screen.loading.progress
        fill: Theme.go
        deepFill: Theme.goDeep
    }
    Column {
        anchors.horizontalCenter: parent.horizontalCenter
        y: 1340
        spacing: 44
        visible: screen.loading.problem
        Label {
            width: 860
            text: screen.loading.problem
            wrapMode: Text.Wrap
            horizontalAlignment: Text.AlignHCenter
        }
        PushButton {
            objectName: "retry"
            anchors.horizontalCenter: parent.horizontalCenter
            width: 520
            text: qsTr("TRY AGAIN")
            textSize: Theme.keySize
            onClicked: screen.loading.retry()
        }
    }
}
