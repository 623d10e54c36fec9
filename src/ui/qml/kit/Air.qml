import QtQuick
import QtQuick.Particles

/// Particle system. Particles are white until their textures have been loaded, so emitters must wait for `ready`.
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
