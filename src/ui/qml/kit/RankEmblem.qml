import QtQuick
import Korvane

/// The emblem of a rank, 1 to 11.
Picture {
    property int rank: 1
    name: "ranks/rank" + String(rank).padStart(2, "0")
}
