import QtQuick

/// A scrollable list. A tap on a moving list only stops it.
ListView {
    clip: true
    contentItem.enabled: !moving
}
