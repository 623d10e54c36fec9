#pragma once

#include <QThread>

#include <memory>

class Mixer;

/// Loads the game's sounds into a mixer and plays its output, both in separate threads. Without a sound card, the game
/// is silent.
class SoundOutput {
public:
    explicit SoundOutput(Mixer& mixer);
    ~SoundOutput();

private:
    class Speaker;

    QThread thread;
    std::unique_ptr<Speaker> speaker;
};
