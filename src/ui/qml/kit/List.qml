import QtQuick

/// A scrollable list. A tap on a moving list only stops it.
ListView {
    clip: true
    contentItem.enabled: !flicking
    DragHandler { target: null; yAxis.enabled: false }   // a swipe to the side is no tap
}
