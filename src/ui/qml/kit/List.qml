import QtQuick

/// A scrollable list. A tap on a moving list only stops it.
ListView {
    clip: true
    contentItem.enabled: !flicking
    // A swipe to the side is no tap. The threshold is high because an active DragHandler prevents scrolling, and fingers
    // often start to scroll with a small movement to the side.
    DragHandler { target: null; yAxis.enabled: false; dragThreshold: 40 }
}
