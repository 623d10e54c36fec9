import QtQuick
import Korvane

/// Introduces the players of a match: the opponent's fleet at the top, the player's at the bottom.
Screen {
    id: screen

    required property MatchView match

    Component.onCompleted: Window.window.sounded("match_found")

    room: halves

    component Side: Item {
        id: side

        required property ProfileView profile
        property color color: "#d6fbff"
        property real from: 1   // the side from which the fleet enters

        width: screen.wide ? 868 : 952

        Avatar { id: portrait; anchors.left: parent.left; face: side.profile.face; frame: side.profile.frame; level: side.profile.level; size: 256 }
        Column {
            anchors { left: portrait.right; leftMargin: 78; right: parent.right; verticalCenter: portrait.verticalCenter }
            spacing: 6
            Letters {
                anchors.left: parent.left
                text: side.profile.name
                size: Math.min(Theme.headingSize, 1.8 * (side.width - 334) / Math.max(text.length, 1))
            }
            Row {
                anchors.left: parent.left
                height: title.height   // the emblem is higher
                spacing: 8
                RankEmblem { anchors.verticalCenter: parent.verticalCenter; visible: side.profile.level; rank: side.profile.rank; size: 84 }
                Label { id: title; text: side.profile.title; color: side.color }
            }
            Item { width: 1; height: 14 }
            Loadout { anchors.left: parent.left; weapons: side.profile.weapons; size: 118 }
        }
        Item {
            id: fleet
            anchors.horizontalCenter: parent.horizontalCenter
            y: 372
            width: 868
            LayoutMirroring.enabled: false
            transform: Translate {
                NumberAnimation on x { from: Theme.calm ? 0 : side.from * 1100; to: 0; duration: 1400; easing.type: Easing.OutCubic }
            }
            Ship { name: "carrier"; skin: side.profile.paint.carrier || 0; tile: 92; sailing: true }
            Ship { name: "korvane"; skin: side.profile.paint.korvane || 0; tile: 92; sailing: true; x: 500 }
            Ship { name: "destroyer"; skin: side.profile.paint.destroyer || 0; tile: 92; sailing: true; x: 30; y: 106 }
            Ship { name: "cruiser"; skin: side.profile.paint.cruiser || 0; tile: 92; sailing: true; x: 270; y: 106 }
            Ship { name: "submarine"; skin: side.profile.paint.submarine || 0; tile: 92; sailing: true; x: 590; y: 106 }
        }
    }

    backdrop: [
        Sea { anchors.fill: parent; tile: 190; detail: .6; deep: "#1d0f45"; shallow: "#6a459f"; light: "#ffb9c9"; foam: .3; relief: .6 },
        Sea {
            id: border
            x: parent.width / 2 - width / 2
            y: parent.height / 2
            width: parent.width + parent.height * .14   // covers the corners of the window despite the rotation; .14 is its sine
            height: (parent.height + parent.width * .14) / 2
            rotation: -8
            transformOrigin: Item.Top
            tile: 190
            foam: .3
            relief: .7
        },
        Plate {
            x: border.x
            y: border.y - 12
            width: border.width
            height: 26
            rotation: border.rotation
            brass: true
            color: Theme.brassLight
            deepColor: Theme.brass
            cut: 0
        }
    ]

    Glow { anchors.centerIn: parent; width: 1300; height: 1300; color: Theme.go; rays: 11 }
    Side { x: screen.wide ? 50 : 64; y: screen.wide ? 44 : 76; profile: screen.match.opponent; color: "#ffb5a6"; from: -1 }
    Side { x: screen.wide ? 1242 : 64; y: screen.wide ? 602 : 1230; profile: screen.match.player }
    Picture {
        anchors.centerIn: parent
        name: "marks/emblem"
        size: screen.wide ? 260 : 320
        NumberAnimation on scale { from: Theme.calm ? 1 : 3; to: 1; duration: Theme.flight; easing.type: Easing.OutBounce }
    }
}
