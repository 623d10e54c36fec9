import QtQuick
import QtQuick.Particles

/// What particles fly in. Until their pictures have been drawn once they are white, so emitters wait until it is `ready`.
ParticleSystem {
    id: air

    property int frames: 0   // drawn so far
    readonly property bool ready: frames > 2

    Connections {
        target: air.Window.window
        enabled: air.running && air.visible && !air.ready
        function onFrameSwapped() { ++air.frames }
    }
}
