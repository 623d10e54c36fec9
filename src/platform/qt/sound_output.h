#pragma once

#include <QThread>

#include <memory>

class Mixer;

/// Loads the game's sounds into a mixer and sends what it mixes to the sound card, in threads of their own.
/// On a machine without one the game is silent.
class SoundOutput {
public:
    explicit SoundOutput(Mixer& mixer);
    ~SoundOutput();

private:
    class Speaker;

    QThread thread;
    std::unique_ptr<Speaker> speaker;
};
