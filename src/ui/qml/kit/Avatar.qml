import QtQuick
import Korvane

/// A player's portrait in a brass frame, with the level on a badge below.
Item {
    id: avatar

    required property string face
    property int level: 0
    property real size: 132

    width: size
    height: size

    Picture {
        id: portrait
        name: "avatars/" + (avatar.face || "avatar0")   // none is known before the first match
        size: avatar.size
        visible: false
    }
    ShaderEffect {
        readonly property Image source: portrait
        readonly property real cut: .27
        anchors.fill: parent
        fragmentShader: "qrc:/assets/shaders/portrait.frag.qsb"
    }
    Plate {
        anchors { fill: parent; margins: -5 }
        opening: 9
        cut: avatar.size * .31
        brass: true
    }
    Plate {
        anchors { horizontalCenter: parent.horizontalCenter; verticalCenter: parent.bottom }
        visible: avatar.level > 0
        width: avatar.size * .4
        height: avatar.size * .26
        cut: height * .3
        rim: 4
        brass: true

        Label { anchors.centerIn: parent; text: avatar.level; font.pixelSize: avatar.size * .18; font.weight: Font.Black }
    }
}
