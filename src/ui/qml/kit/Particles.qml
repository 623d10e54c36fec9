import QtQuick
import QtQuick.Particles

/// Particle system. Particles are white until their textures have been loaded, so emitters must wait for `ready`.
ParticleSystem {
    id: particles

    property int frames: 0   // drawn so far
    readonly property bool ready: frames > 2

    Connections {
        target: particles.Window.window
        enabled: particles.running && particles.visible && !particles.ready
        function onFrameSwapped() { ++particles.frames }
    }
}
