import QtQuick
import Korvane

/// The main menu: profile and balances at the top, five tabs at the bottom or, in a wide window, at the side, and the page
/// of the current tab.
Screen {
    id: menu

    required property ScreensView screens
    required property PlayerView player
    required property list<Place> pages   // one per tab, sized for the space between header and footer
    required property var news       // number of new items by tab, and for "Profile"
    required property bool locked    // true while rewards are shown
    readonly property string tab: screens.tab

    function back() {
        if (!locked)
            tab === "Main" ? screens.showMessage("leave") : screens.open("Main")
    }

    /// Animates the rewards of a match from the centre of the screen to their counters.
    function showCoins(amount) { reward.fly("icons/coin", amount, coinPurse) }
    function showExperience(amount) { reward.fly("icons/experience", amount, profile) }

    /// The player already owns the purchased amount, but the displayed balance increases when the animation arrives.
    function showPurchase(currency, amount) {
        const purse = currency === "coin" ? coinPurse : gemPurse
        purse.wait = Theme.slide + Theme.flight
        reward.fly("icons/" + currency, amount, purse)
        Window.window.sounded("coin")
    }

    function celebrate() {
        party.active = false
        party.active = !Theme.calm
    }

    component Dusk: Rectangle {
        required property color upper
        required property color lower
        width: parent.width
        gradient: Gradient {
            GradientStop { position: 0; color: upper }
            GradientStop { position: 1; color: lower }
        }
    }
    readonly property real breadth: Math.max(1920, Math.min(1080 * width / height, 2400))   // minimum width for two columns
    room: wide ? Qt.size(breadth, Math.max(1080, breadth * height / width)) : Qt.size(1080, 1920)
    backdrop: [
        Backdrop { anchors.fill: parent; visible: menu.tab !== "Main" },
        Item {
            anchors.fill: parent
            visible: menu.tab === "Main"
            layer.enabled: true
            layer.smooth: true
            layer.textureSize: water.layer.textureSize

            Sea {
                id: water
                anchors.fill: parent
                layer.enabled: false
                tile: 190
                detail: .6
                relief: .7
                foam: .4
                Behavior on deep { enabled: !Theme.calm; ColorAnimation { duration: Theme.slide * 1.5 } }
                Behavior on shallow { enabled: !Theme.calm; ColorAnimation { duration: Theme.slide * 1.5 } }
                Behavior on light { enabled: !Theme.calm; ColorAnimation { duration: Theme.slide * 1.5 } }
            }
            Dusk { height: parent.height * .22; upper: Theme.shade(.69); lower: Theme.shade(0) }
            Dusk { y: parent.height - height; height: parent.height * .44; upper: Theme.shade(0); lower: Theme.shade(.88) }
        }
    ]

    Stage {
        anchors {
            fill: parent
            topMargin: 190 - menu.spare; bottomMargin: menu.wide ? 24 : 220 - menu.spare
            leftMargin: menu.wide ? 250 : 0; rightMargin: menu.wide ? Theme.edge : 0
        }
        clear: true
        current: menu.tab
        places: menu.pages
    }

    Cached {
        anchors {
            left: parent.left; leftMargin: menu.wide ? 250 : Theme.edge; right: parent.right; rightMargin: Theme.edge
            top: parent.top; topMargin: 40 - menu.spare
        }
        height: profile.height
        enabled: !menu.locked

        ProfilePlate {
            id: profile
            anchors.left: parent.left
            name: menu.player.name
            face: menu.player.face
            frame: menu.player.frame
            rank: menu.player.rank
            level: menu.player.level
            progress: menu.player.progress
            news: menu.news.Profile || 0
            onClicked: menu.screens.open("Profile")
        }
        Row {
            anchors.right: parent.right
            y: 12
            spacing: 24
            Purse { id: coinPurse; icon: "coin"; amount: menu.player.coins; onClicked: menu.screens.open("Shop") }
            Purse { id: gemPurse; icon: "gem"; amount: menu.player.gems; onClicked: menu.screens.open("Shop") }
        }
    }
    Cached {
        anchors {
            left: parent.left; leftMargin: menu.wide ? -12 : (parent.width - width) / 2
            bottom: parent.bottom; bottomMargin: -12 - menu.spare
        }
        width: menu.wide ? 222 : menu.width / menu.unit + 16
        height: menu.wide ? menu.room.height + 24 : 190
        margin: 100   // space for the current tab, which stands out
        Footer {
            anchors.fill: parent
            upright: menu.wide
            current: menu.tab
            news: menu.news
            locked: menu.locked
            onChosen: tab => menu.screens.open(tab)
        }
    }
    FlyingReward { id: reward }
    Loader {
        id: party
        anchors.centerIn: parent
        width: menu.width / menu.unit
        height: menu.height / menu.unit
        active: false
        sourceComponent: Confetti { NumberAnimation on opacity { from: 0; to: 1; duration: Theme.flight } }
    }
}
