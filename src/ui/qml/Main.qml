import QtQuick
import QtQuick.Window as Device
import Korvane

/// The game's window. It shows the current screen and connects it to its presenters.
Window {
    id: window

    required property GameView game
    property bool lessMotion: false
    property real keyboard: Qt.inputMethod.visible ? Qt.inputMethod.keyboardRectangle.height : 0
    property real lift: 0           // how far the screens are moved up, so that the keyboard does not cover the cursor
    signal sounded(string name)     // a screen plays a sound
    signal touched()                // any touch, before it is handled

    width: 540
    height: 960
    visible: true
    title: qsTr("Korvane")
    color: Theme.ink
    onSounded: name => game.screens.sound(name)
    Component.onCompleted: game.loading.start()

    Binding { target: Theme; property: "calm"; value: window.lessMotion }
    FramePace { id: pace; window: window }
    Binding { target: Theme; property: "quality"; value: pace.quality }
    Binding { target: Theme; property: "density"; value: Device.Screen.devicePixelRatio }
    Binding { target: Theme; property: "pixels"; value: stage.unit * Theme.density }
    Binding { target: Theme; property: "islandName"; value: window.game.islands.look }

    /// Plays the feedback of a button press. Buttons of the category "NO SFX" play their own sound.
    function pressed(button, category = "") {
        Qt.inputMethod.commit()   // the word that is still being typed
        if (button !== "send")   // keep the keyboard open while chatting
            Qt.inputMethod.hide()
        game.screens.press(button, category)
    }

    /// Updates `lift`. Called after the screen has adapted its layout to the keyboard, which is often sufficient.
    function showCursor() {
        const field = activeFocusItem, cursor = field?.cursorRectangle, sight = field?.sight
        const below = sight ? field.mapToItem(sight, 0, cursor.y + 1.6 * cursor.height).y : 0
        const lowest = sight ? sight.mapToItem(stage, 0, Math.min(below, sight.height + .6 * cursor.height)).y : 0
        lift = keyboard ? Math.max(0, lowest + keyboard - height) : 0
    }
    onKeyboardChanged: Qt.callLater(showCursor)
    Connections { target: Qt.inputMethod; function onCursorRectangleChanged() { Qt.callLater(window.showCursor) } }

    /// Ignores further touches at the same place for a moment, so that the second half of a double tap does not hit whatever
    /// has appeared there. Called by every button, and whenever something opens or closes.
    function cover(time = 300) {
        fresh.interval = time
        fresh.restart()
    }

    /// Handles the back key: calls the topmost `back` function of the visible items.
    function goBack(item) {
        if (!item.visible || !item.enabled)
            return false
        // For equal z, the later item is on top. QML's own sort is not stable, so compare the places as well.
        const children = Array.from(item.children, (child, place) => ({ child, place }))
            .sort((one, other) => other.child.z - one.child.z || other.place - one.place)
        if (children.some(({ child }) => goBack(child)))
            return true
        if (item.back)
            item.back()
        return !!item.back
    }
    Shortcut { sequences: [StandardKey.Cancel, StandardKey.Back]; autoRepeat: false; onActivated: window.goBack(window.contentItem) }

    // The first frame is a simple one. It stays on screen while the graphics driver compiles the shaders of the others.
    property bool seen: false
    onSeenChanged: game.loading.pictureIsSeen()
    Connections { target: window; enabled: !window.seen; function onFrameSwapped() { window.seen = true } }
    Screen {
        anchors.fill: parent
        Picture { anchors.horizontalCenter: parent.horizontalCenter; y: 560; name: "marks/emblem"; size: 420; visible: !window.seen }
    }

    Stage {
        id: stage
        visible: window.seen
        objectName: "stage"
        anchors.fill: parent
        transform: Translate { y: -window.lift }
        current: window.game.screens.current
        onReady: name => { if (name === "Main") window.game.loading.menuIsReady() }
        onFailed: name => { if (name === "Main") window.game.loading.menuHasFailed() }

        Place { name: "Loading"; next: "Main"; Loading { loading: window.game.loading } }
        Place {
            name: "Main"
            MainMenu {
                id: menu
                screens: window.game.screens
                player: window.game.player
                news: window.game.collection.news
                locked: window.game.rewards.scene !== RewardsView.Nothing
                pages: [
                    Place {
                        name: "Shop"
                        ShopTab {
                            shop: window.game.shop
                            Connections { target: window.game.shop; function onSold(currency, amount) { menu.showPurchase(currency, amount) } }
                        }
                    },
                    Place { name: "Fleet"; FleetTab { collection: window.game.collection } },
                    Place {
                        name: "Main"
                        BattleTab {
                            id: battle
                            screens: window.game.screens
                            road: window.game.islands
                            locked: menu.locked
                            sight: menu.width / menu.unit
                            Connections {
                                target: window.game.rewards
                                function onBegun() {
                                    if (target.scene === RewardsView.TrophiesFly)
                                        battle.showTrophies(target.amount)
                                }
                            }
                        }
                    },
                    Place { name: "Weapons"; WeaponsTab { collection: window.game.collection } },
                    Place { name: "Settings"; SettingsTab { settings: window.game.settings } }
                ]
                RewardScenes { rewards: window.game.rewards; player: window.game.player; menu: menu }
            }
        }
        Place { name: "Leaderboards"; Leaderboards { screens: window.game.screens; leaderboards: window.game.leaderboards } }
        Place {
            name: "Clans"
            Clans {
                readonly property ClansView view: window.game.clans
                clans: view.clansToJoin
                price: view.price
                searchText: view.searchText
                loading: view.loading
                offline: view.offline
                keyboard: window.keyboard / unit
                onSearched: name => view.search(name)
                onClanAsked: clan => {
                    view.lookAt(clan.id)
                    info.open()
                }
                onJoined: clan => view.join(clan.id)
                onCreateAsked: window.game.screens.open("CreateClan")
                onRetried: view.retry()
                onClosed: window.game.screens.goBack()
                ClanInfo {
                    id: info
                    clan: window.game.clans.viewedClan
                    people: window.game.clans.viewedMembers
                    loading: window.game.clans.loadingMembers && !people.length
                    onPersonTapped: (row, person) => visitors.open(row, person)
                    onJoined: {
                        close()
                        window.game.clans.join(clan.id)
                    }
                }
                PersonMenu { id: visitors; onReported: (id, reason) => window.game.leaderboards.report(id, reason) }
            }
        }
        Place {
            id: clanCreation
            property var input: ({})   // the current input, kept while the player visits the shop
            name: "CreateClan"
            CreateClan {
                screens: window.game.screens
                clans: window.game.clans
                Component.onCompleted: Object.assign(this, clanCreation.input)
                Component.onDestruction: clanCreation.input = clans.own.name ? {} : { name, description, badge, province, open, level }
            }
        }
        Place { name: "Profile"; Profile { screens: window.game.screens; player: window.game.player; collection: window.game.collection } }
        Place {
            name: "MyClan"
            MyClan {
                readonly property ClansView view: window.game.clans
                clan: view.own
                people: view.members
                entries: view.entries
                tab: view.tab
                news: view.news
                loading: view.loading
                sending: view.sending
                unsentText: view.unsentText
                keyboard: window.keyboard / unit
                onTabChosen: tab => view.showTab(tab)
                onSaid: text => view.say(text)
                onAccepted: entry => view.act(entry.id, "asking", "accept")
                onRefused: entry => view.act(entry.id, "asking", "kick")
                onPromoteAsked: person => view.act(person.id, person.role, "promote")
                onDemoteAsked: person => view.act(person.id, person.role, "demote")
                onKickAsked: person => view.act(person.id, person.role, "kick")
                onReported: (id, reason) => window.game.leaderboards.report(id, reason)
                onLeaveAsked: view.leave()
                onClosed: window.game.screens.goBack()
            }
        }
        Place { name: "Boosters"; Boosters { screens: window.game.screens; player: window.game.player; boosters: window.game.boosters } }
        Place { name: "ChooseWeapons"; ChooseWeapons { screens: window.game.screens; collection: window.game.collection } }
        Place { name: "BoardSetUp"; FleetSetup { screens: window.game.screens; fleet: window.game.fleet; paint: window.game.collection.paint } }
        Place { name: "MatchMaking"; Search { screens: window.game.screens; search: window.game.search; boosters: window.game.boosters } }
        Place { name: "MatchFound"; next: "GameBoard"; MatchFound { match: window.game.match } }
        Place { name: "GameBoard"; MatchBoard { screens: window.game.screens; match: window.game.match; voice: window.game.voice } }
        Place { name: "Victory"; Victory { screens: window.game.screens; match: window.game.match; rewards: window.game.rewards } }
        Place { name: "Defeat"; Defeat { screens: window.game.screens; rewards: window.game.rewards } }
    }

    Connections { target: window.game.loading; function onMenuWanted() { stage.reload() } }

    // Shown above all screens.
    Screen {
        readonly property bool covers: rateSheet.opened || messageSheet.opened
        anchors.fill: parent
        room: halves
        onCoversChanged: window.game.rewards.cover(covers)
        RateSheet { id: rateSheet; rating: window.game.rating }
        ReturnSheet { returning: window.game.returning }
        MessageSheet { id: messageSheet; screens: window.game.screens; shop: window.game.shop; islands: window.game.islands }
    }
    Item {
        anchors.fill: parent
        PointHandler {   // a TapHandler would take the touch away from the items below
            onActiveChanged: if (active) {
                shield.touched = point.position
                window.touched()
            }
        }
        MouseArea {
            id: shield
            objectName: "shield"
            property point touched
            x: touched.x - width / 2
            y: touched.y - height / 2
            width: 60   // pixels; repeated taps are never at exactly the same place
            height: 60
            visible: fresh.running
            Timer { id: fresh }
        }
    }
}
