#include "platform/qt/qt_intercom.h"

#include "platform/mixer.h"

#include <QAudioDevice>
#include <QAudioSource>
#include <QMediaDevices>
#include <spdlog/spdlog.h>

QtIntercom::QtIntercom(Mixer& loudspeaker) : loudspeaker(loudspeaker) {}
QtIntercom::~QtIntercom() = default;

void QtIntercom::AskPermission()
{
    permission = QMediaDevices::defaultAudioInput().isNull() ? Permission::Refused : Permission::Granted;
    if (permission == Permission::Refused)
        spdlog::info("No microphone found");
}

void QtIntercom::OpenMicrophone(bool open)
{
    microphone.reset();
    if (!open)
        return;
    QAudioFormat format;
    format.setSampleRate(SpeechEncoder::rate);
    format.setChannelCount(1);
    format.setSampleFormat(QAudioFormat::Int16);
    encoder.emplace();
    microphone = std::make_unique<QAudioSource>(QMediaDevices::defaultAudioInput(), format);
    QIODevice* input = microphone->start();
    if (!input)
        return spdlog::warn("Cannot open the microphone");
    QObject::connect(input, &QIODevice::readyRead, microphone.get(), [this, input] {
        const QByteArray bytes = input->readAll();
        const std::span samples(reinterpret_cast<const std::int16_t*>(bytes.data()),
                                std::size_t(bytes.size()) / sizeof(std::int16_t));
        for (const std::string& packet : encoder->Encode(samples))
            onSpoken.Run(packet);
    });
}

void QtIntercom::Play(const std::string& packet) { loudspeaker.Speak(decoder.Decode(packet)); }
