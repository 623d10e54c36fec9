import QtQuick
import Korvane

/// The match: the opponent's sea to fire at, the player's own below it, and the weapons around them.
Screen {
    id: screen

    required property ScreensView screens
    required property MatchView match
    property int turn: MatchView.Nobody   // as it is shown: the last shot has struck before it passes on
    readonly property bool mine: turn === MatchView.Yours
    readonly property bool hurry: match.seconds <= 5 && match.seconds > 0 && turn !== MatchView.Nobody
    readonly property bool rushed: hurry && mine

    backdrop: Backdrop { anchors.fill: parent }

    Component.onCompleted: turn = match.turn
    onRushedChanged: rushed ? screens.sound("time_low") : screens.silence("time_low")
    Connections {
        target: screen.match.other
        function onAimChanged() { if (screen.mine) screen.screens.sound("aim_move") }
    }
    Connections {
        target: screen.match
        function onTurnChanged() { if (screen.match.turn !== screen.turn) passing.restart() }
    }
    SequentialAnimation {
        id: passing
        PauseAnimation { duration: screen.turn === MatchView.Nobody ? 0 : Theme.flight + 300 }
        ScriptAction {
            script: {
                screen.turn = screen.match.turn
                if (screen.mine)
                    screen.screens.sound("turn_start")
            }
        }
    }

    PlayerPlate {
        anchors { left: parent.left; leftMargin: Theme.edge; top: parent.top; topMargin: 40 - screen.spare }
        profile: screen.match.player
        turn: screen.mine
    }
    TurnTimer { id: timer; anchors.horizontalCenter: parent.horizontalCenter; y: 30 - screen.spare; seconds: screen.match.seconds; hurry: screen.hurry }
    PlayerPlate {
        anchors { right: parent.right; rightMargin: Theme.edge; top: parent.top; topMargin: 40 - screen.spare }
        profile: screen.match.opponent
        opponent: true
        absence: screen.match.absence
        turn: screen.turn === MatchView.Theirs
    }

    Battlefield {
        id: target
        objectName: "target"
        anchors.horizontalCenter: parent.horizontalCenter
        y: 252
        active: screen.mine
        sea: screen.match.other
        deep: "#0b3160"
        shallow: "#1f74a8"

        MouseArea {
            id: pad
            property int before: -1   // where the weapon turned when it was touched

            function aim(point) { screen.match.aimAt(point.y / target.tile, point.x / target.tile) }

            anchors.fill: parent
            enabled: screen.mine
            onPressed: point => {
                before = screen.match.other.centre
                aim(point)
            }
            onPositionChanged: point => aim(point)
            onClicked: point => {
                if (Math.floor(point.y / target.tile) * 8 + Math.floor(point.x / target.tile) === before)
                    screen.match.turnWeapon()
            }
        }
    }
    component Tray: Plate {
        width: 156
        height: 616
        sunken: true
        color: "#1b4468"
        deepColor: "#123150"
    }
    Tray {
        anchors { right: target.left; rightMargin: 30; verticalCenter: target.verticalCenter }
        ActionLights { anchors.centerIn: parent; shots: screen.match.shots; size: 112; theirs: screen.match.turn === MatchView.Theirs }
    }
    Tray {
        anchors { left: target.right; leftMargin: 30; verticalCenter: target.verticalCenter }
        FleetRoster { anchors.centerIn: parent; sunk: screen.match.other.ships.map(ship => ship.sunk) }
    }

    Battlefield {
        id: home
        anchors.horizontalCenter: parent.horizontalCenter
        y: 1026
        tile: 64
        frame: 16
        active: screen.turn === MatchView.Theirs
        sea: screen.match.own
        isOwn: true
    }

    Plate {
        anchors.horizontalCenter: parent.horizontalCenter
        y: screen.turn === MatchView.Theirs ? home.y - 50 : target.y - 54
        width: ribbon.implicitWidth + 90
        height: 64
        cut: 20
        visible: screen.turn !== MatchView.Nobody
        color: screen.mine ? Theme.go : Theme.opponent
        deepColor: screen.mine ? Theme.goDeep : "#c2402f"
        brass: true
        Behavior on y { enabled: !Theme.calm; NumberAnimation { duration: Theme.slide * 1.5; easing.type: Easing.OutBack } }
        Letters {
            id: ribbon
            anchors.centerIn: parent
            text: screen.mine ? qsTr("YOUR TURN") : qsTr("OPPONENT'S TURN")
            size: Theme.smallSize
            edge: screen.mine ? "#6b2f08" : "#5a140e"
        }
    }

    Repeater {
        model: screen.match.weapons.length
        WeaponSlot {
            required property int index
            readonly property var slot: screen.match.weapons[index] || {}
            readonly property bool atStart: index < 2

            anchors { left: atStart ? parent.left : undefined; right: atStart ? undefined : parent.right; leftMargin: Theme.edge; rightMargin: Theme.edge }
            y: 1010 + index % 2 * 288
            objectName: slot.key
            weapon: slot.picture
            turnsToLoad: Math.max(slot.loadTime, slot.turnsLeft)
            turnsLeft: slot.turnsLeft
            locked: slot.locked
            chosen: slot.chosen
            onClicked: screen.match.chooseWeapon(slot.key, !slot.chosen)
        }
    }

    ToolKey {
        objectName: "turnWeapon"
        y: 1650
        anchors { right: fire.left; rightMargin: 44 }
        icon: "turn"
        enabled: screen.mine && screen.match.other.centre >= 0
        onClicked: screen.match.turnWeapon()
    }
    PushButton {
        id: fire
        objectName: "fire"
        anchors.horizontalCenter: parent.horizontalCenter
        y: 1630
        width: 560
        height: 180
        text: qsTr("FIRE")
        textSize: Theme.titleSize
        color: Theme.fire
        deepColor: Theme.fireDeep
        enabled: screen.mine && screen.match.turn === MatchView.Yours
        glow: .6
        onClicked: {
            screen.screens.silence("time_low")
            screen.match.fire()
        }
    }
    ToolKey { objectName: "quit"; y: 1650; anchors { left: fire.right; leftMargin: 44 } icon: "flag"; onClicked: surrender.open() }

    Rectangle {
        anchors { fill: parent; margins: -1000 }
        gradient: Gradient {
            GradientStop { position: .3; color: "#00ff3a1a" }
            GradientStop { position: .5; color: "#00ff3a1a" }
            GradientStop { position: 1; color: "#70ff3a1a" }
        }
        visible: screen.rushed && !Theme.calm
        SequentialAnimation on opacity {
            running: screen.rushed
            loops: Animation.Infinite
            NumberAnimation { from: 0; to: 1; duration: 300; easing.type: Easing.OutQuad }
            NumberAnimation { to: 0; duration: 700; easing.type: Easing.InQuad }
        }
    }

    Sheet {
        id: surrender
        title: qsTr("GIVE UP?")
        panelHeight: 560
        Label {
            width: parent.width
            text: qsTr("The match counts as lost.")
            horizontalAlignment: Text.AlignHCenter
            wrapMode: Text.Wrap
        }
        Row {
            anchors { horizontalCenter: parent.horizontalCenter; bottom: parent.bottom }
            spacing: 32
            PushButton {
                objectName: "stay"
                width: 380; text: qsTr("FIGHT ON"); textSize: 56
                onClicked: surrender.close()
            }
            PushButton {
                objectName: "surrender"
                width: 380; text: qsTr("GIVE UP"); textSize: 56; color: Theme.tool; deepColor: Theme.toolDeep
                onClicked: {
                    surrender.close()
                    screen.match.quit()
                }
            }
        }
    }
}
