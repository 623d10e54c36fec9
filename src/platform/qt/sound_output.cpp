#include "platform/qt/sound_output.h"

#include "platform/mixer.h"
#include "platform/vorbis.h"

#include <QAudioDevice>
#include <QAudioSink>
#include <QBasicTimer>
#include <QDir>
#include <QGuiApplication>
#include <QMediaDevices>
#include <spdlog/spdlog.h>

#include <chrono>
#include <stop_token>
#include <thread>
#include <vector>

namespace {

constexpr int channels = 2;
constexpr int bytesPerFrame = channels * sizeof(std::int16_t);

// Delay between mixing and output. The buffer is refilled four times within it.
constexpr std::chrono::milliseconds latency{80};
constexpr std::chrono::milliseconds refill = latency / 4;

void Load(const std::stop_token& stopped, Mixer& mixer)
{
    for (const QFileInfo& info : QDir(":/assets/sound").entryInfoList(QDir::Files)) {
        if (stopped.stop_requested())
            return;
        QFile file(info.filePath());
        file.open(QFile::ReadOnly);
        const std::string name = info.completeBaseName().toStdString(), content = file.readAll().toStdString();
        const bool isMusic = name.starts_with("mus_");
        mixer.Add(name, isMusic ? Recording{{}, VorbisReader(content).Channels(), content} : DecodeVorbis(content));
    }
}

} // namespace

/// Runs in the sound thread.
class SoundOutput::Speaker : public QObject {
public:
    explicit Speaker(Mixer& mixer) : mixer(mixer) {}

    void Open()
    {
        devices = std::make_unique<QMediaDevices>();
        connect(devices.get(), &QMediaDevices::audioOutputsChanged, this, [this] { Connect(); });
        Connect();
    }

    void Close()
    {
        timer.stop();
        sink.reset();
        devices.reset();
    }

    void Pause(bool paused)
    {
        if (sink)
            paused ? sink->suspend() : sink->resume();
    }

private:
    void Connect()
    {
        sink.reset();
        const QAudioDevice device = QMediaDevices::defaultAudioOutput();
        if (device.isNull()) {
            spdlog::info("No sound card found; playing without sound");
            return;
        }
        QAudioFormat format;
        format.setSampleRate(Mixer::rate);
        format.setChannelCount(channels);
        format.setSampleFormat(QAudioFormat::Int16);
        sink = std::make_unique<QAudioSink>(device, format);
        sink->setBufferSize(format.bytesForDuration(std::chrono::microseconds(latency).count()));
        card = sink->start();
        if (!card) {
            spdlog::warn("Cannot play sound on {}", device.description().toStdString());
            sink.reset();
            return;
        }
        timer.start(refill.count(), Qt::PreciseTimer, this);
        if (!loader.joinable())
            loader = std::jthread(Load, std::ref(mixer));
    }

    void timerEvent(QTimerEvent*) override
    {
        if (!sink || sink->state() == QAudio::SuspendedState)
            return;
        samples.resize(sink->bytesFree() / bytesPerFrame * channels);
        mixer.Mix(samples);
        card->write(reinterpret_cast<const char*>(samples.data()),
                    static_cast<qint64>(samples.size() * sizeof samples[0]));
    }

    Mixer& mixer;
    std::unique_ptr<QMediaDevices> devices;
    std::unique_ptr<QAudioSink> sink;
    QIODevice* card = nullptr; ///< owned by the sink
    QBasicTimer timer;
    std::vector<std::int16_t> samples;
    std::jthread loader;
};

SoundOutput::SoundOutput(Mixer& mixer) : speaker(std::make_unique<Speaker>(mixer))
{
    speaker->moveToThread(&thread);
    QObject::connect(&thread, &QThread::started, speaker.get(), [this] { speaker->Open(); });
    QObject::connect(
        &thread, &QThread::finished, speaker.get(), [this] { speaker->Close(); }, Qt::DirectConnection);
    if (const auto* application = qobject_cast<QGuiApplication*>(QCoreApplication::instance()))
        QObject::connect(application, &QGuiApplication::applicationStateChanged, speaker.get(),
                         [this](Qt::ApplicationState state) { speaker->Pause(state == Qt::ApplicationSuspended); });
    thread.start();
}

SoundOutput::~SoundOutput()
{
    thread.quit();
    thread.wait();
}
