import QtQuick
import Korvane

/// The islands side by side, one of them in view. A swipe turns to the next.
Item {
    id: pager

    required property IslandsView road
    required property var islands    // see BattleTab
    required property real breadth   // distance to the next island; negative if it is on the left
    required property bool locked    // see BattleTab
    property real at: road.page - finger.pull
    signal lockTapped(Item lock)     // of an island that is not open yet

    width: 1180
    height: 1049
    Behavior on at {
        enabled: !finger.holds && !Theme.calm
        NumberAnimation { duration: Theme.slide * 1.5; easing.type: Easing.OutCubic }
    }

    Repeater {
        model: pager.islands.length
        Loader {
            id: place
            required property int index
            readonly property var island: pager.islands[index]
            readonly property bool near: Math.abs(index - pager.at) < 1

            x: (index - pager.at) * pager.breadth
            width: pager.width
            height: pager.height
            visible: near
            active: near || Math.abs(index - pager.road.page) < 2   // load the neighbours before the player swipes to them
            asynchronous: index !== pager.road.page
            sourceComponent: Item {
                Cached {
                    anchors.fill: parent
                    margin: 0
                    Island { anchors.fill: parent; name: place.island.name; opacity: place.island.open ? 1 : .45; asynchronous: place.asynchronous }
                    Glow {
                        anchors.horizontalCenter: parent.horizontalCenter
                        y: -10
                        width: 900
                        height: 800
                        visible: place.island.open
                        color: Islands[place.island.name].glow
                        opacity: .35
                    }
                }
                Embers {
                    visible: Islands[place.island.name].crater > 0 && place.island.open && place.near && !Theme.calm
                    x: 550
                    y: 370
                    width: 110
                    height: 30
                }
                Picture {
                    id: lock
                    objectName: "lock"
                    anchors.horizontalCenter: parent.horizontalCenter
                    y: 370
                    visible: !place.island.open
                    name: "icons/lock"
                    size: 260
                    Tap { gesturePolicy: TapHandler.DragThreshold; onTapped: pager.lockTapped(lock) }   // a swipe can begin here
                }
            }
        }
    }
    DragHandler {
        id: finger
        enabled: !pager.locked
        grabPermissions: PointerHandler.ApprovesTakeOverByAnything   // lets the items above handle their touches
        target: null
        yAxis.enabled: false
        property real pull: 0         // share of the distance to the next island
        property bool holds: false   // `active` changes too late to enable the animation below
        onTranslationChanged: if (active) pull = translation.x / pager.breadth
        onActiveChanged: {
            holds = active
            const next = pager.road.page - Math.sign(pull)
            if (!active && Math.abs(pull) > .06 && pager.islands[next])
                pager.road.turn(next)
            pull = 0
        }
    }
}
