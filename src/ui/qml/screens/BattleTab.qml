import QtQuick
import Korvane

/// The seven islands, one at a time, with their rewards and the button to start a match.
Item {
    id: tab

    required property ScreensView screens
    required property IslandsView road
    required property bool locked    // true while rewards are shown
    required property real sight     // width of the window, in canvas units
    /// Each is { name, words, open, fee, steps, won, trophies, needed }; a step is { picture, words, amount }, without words if
    /// it is the way to the next island.
    readonly property var islands: road.islands
    readonly property int page: road.page   // the displayed island
    readonly property var island: islands[page]
    readonly property bool wide: width > height
    readonly property real share: Math.min(height / 910, width / 1920)
    readonly property bool done: island.won === island.steps.length

    /// Animates the trophies of a won match.
    function showTrophies(amount) { reward.fly("icons/trophy", amount, bar.cup) }

    Item {
        id: scene
        width: 1080
        height: 910
        x: tab.wide ? (tab.width - 1920 * tab.share) / 2 : (tab.width - width) / 2
        y: tab.wide ? (tab.height - height * tab.share) / 2 : (tab.height - 1510) / 3
        scale: tab.wide ? tab.share : 1
        transformOrigin: Item.TopLeft

        IslandPager {
            objectName: "islands"
            anchors.horizontalCenter: parent.horizontalCenter
            road: tab.road
            islands: tab.islands
            breadth: (Theme.persian ? -1 : 1) * tab.sight / scene.scale
            locked: tab.locked
            onLockTapped: lock => tip.explain(lock, closing.text)
        }
        Ship {
            readonly property real start: tab.sight / scene.scale + 160   // outside the window, like the end

            name: "korvane"
            tile: 62
            x: Theme.calm ? 700 : start - Clock.at(tab) * 40 % (1.5 * start)
            y: 210
            sailing: true
        }

        Letters {
            anchors.horizontalCenter: parent.horizontalCenter
            y: 10
            text: tab.island.words.toUpperCase()
            size: Theme.titleSize
            scale: Theme.fit(700 / implicitWidth)
            light: "#fff1c4"
            shade: "#ff9d3c"
            edge: "#4d1420"
        }
        IslandLights {
            anchors.horizontalCenter: parent.horizontalCenter
            y: 150
            islands: tab.islands.map(island => island.name)
            current: tab.page
        }
        IconButton {
            objectName: "previousIsland"
            repeats: true
            anchors { left: parent.left; leftMargin: 40 }
            y: 22
            size: 118
            icon: "back"
            mirrored: Theme.persian
            visible: tab.page > 0
            onClicked: tab.road.turn(tab.page - 1)
        }
        IconButton {
            objectName: "nextIsland"
            repeats: true
            anchors { right: parent.right; rightMargin: 40 }
            y: 22
            size: 118
            icon: "back"
            mirrored: !Theme.persian
            visible: tab.page + 1 < tab.islands.length
            onClicked: tab.road.turn(tab.page + 1)
        }
        IconButton {
            objectName: "leaderboards"
            anchors { left: parent.left; leftMargin: 40 }
            y: 770
            size: 126
            icon: "ranking"
            onClicked: tab.screens.open("Leaderboards")
        }
        IconButton {
            objectName: "clan"
            anchors { right: parent.right; rightMargin: 40 }
            y: 770
            size: 126
            icon: "clan"
            onClicked: tab.screens.open("Clans")
        }
    }
    Item {
        id: way
        width: 1080
        height: 584
        x: tab.wide ? scene.x + 1080 * tab.share : scene.x
        y: tab.wide ? (tab.height - height * scale) / 2 + 60 * tab.share : 2 * scene.y + 926   // below the sailing ship
        scale: tab.wide ? tab.share * .78 : 1
        transformOrigin: Item.TopLeft

        Cached {
            anchors { left: parent.left; right: parent.right; margins: 40 }
            height: medals.height
            RewardRoad {
                id: medals
                width: parent.width
                steps: tab.island.steps
                won: tab.island.won
                open: tab.island.open
                onTouched: (medal, step) => step.words ? tip.explain(medal, step.words, [step]) : tab.road.turn(tab.page + 1)
            }
        }
        TrophyBar {
            id: bar
            anchors.horizontalCenter: parent.horizontalCenter
            y: 170
            visible: tab.island.open && tab.island.needed > 0 && !tab.done
            trophies: tab.island.trophies
            needed: tab.island.needed
            perWin: tab.road.perWin
        }
        Label {
            id: closing
            anchors.horizontalCenter: parent.horizontalCenter
            y: 192
            visible: !bar.visible && tab.island.steps.length
            text: tab.done ? qsTr("You have won everything here") : qsTr("Win every reward on the previous island")
        }

        PushButton {
            objectName: "play"
            anchors.horizontalCenter: parent.horizontalCenter
            y: 300
            width: 620
            height: 186
            visible: tab.island.open
            enabled: !tab.locked
            text: qsTr("PLAY")
            textSize: Theme.titleSize
            glow: .6
            onClicked: tab.road.play()
        }
        PriceTag { anchors.horizontalCenter: parent.horizontalCenter; y: 474; visible: tab.island.open && !tab.locked; price: tab.island.fee }
        Badge {
            anchors.horizontalCenter: parent.horizontalCenter
            y: 474
            height: 84
            color: Theme.tool
            deepColor: Theme.toolDeep
            text: tab.locked ? qsTr("Tap to skip") : ""
        }
        PushButton {
            objectName: "myIsland"
            anchors.horizontalCenter: parent.horizontalCenter
            y: 314
            width: 620
            visible: !tab.island.open
            text: qsTr("TO MY ISLAND")
            textSize: Theme.keySize
            color: Theme.tool
            deepColor: Theme.toolDeep
            onClicked: tab.road.goHome()
        }
    }

    Item { anchors.fill: parent; visible: tab.locked; TapHandler { gesturePolicy: TapHandler.ReleaseWithinBounds } }
    Tooltip { id: tip }
    FlyingReward { id: reward }
}
