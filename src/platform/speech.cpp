#include "platform/speech.h"

#include "platform/mixer.h"

#include <opus/opus.h>

#include <algorithm>
#include <stdexcept>

namespace {

constexpr std::size_t packetLength = SpeechEncoder::rate * 60 / 1000; // the longest packet that Opus supports
constexpr int bitsPerSecond = 16000;
constexpr int effort = 5; // of 10; the maximum takes twice as long and sounds the same

template <class Codec>
Codec* Checked(Codec* codec)
{
    return codec ? codec : throw std::runtime_error("Cannot create the Opus codec");
}

} // namespace

SpeechEncoder::SpeechEncoder()
    : codec(Checked(opus_encoder_create(rate, 1, OPUS_APPLICATION_VOIP, nullptr)), opus_encoder_destroy)
{
    opus_encoder_ctl(codec.get(), OPUS_SET_BITRATE(bitsPerSecond));
    opus_encoder_ctl(codec.get(), OPUS_SET_COMPLEXITY(effort));
}

SpeechEncoder::~SpeechEncoder() = default;

std::vector<std::string> SpeechEncoder::Encode(std::span<const std::int16_t> samples)
{
    begun.insert(begun.end(), samples.begin(), samples.end());
    std::vector<std::string> packets;
    std::size_t used = 0;
    for (; begun.size() - used >= packetLength; used += packetLength) {
        std::string packet(400, 0);
        const int size = opus_encode(codec.get(), &begun[used], packetLength,
                                     reinterpret_cast<unsigned char*>(packet.data()), std::ssize(packet));
        packet.resize(std::max(size, 0));
        packets.push_back(std::move(packet));
    }
    begun.erase(begun.begin(), begun.begin() + std::ptrdiff_t(used));
    return packets;
}

SpeechDecoder::SpeechDecoder() : codec(Checked(opus_decoder_create(Mixer::rate, 1, nullptr)), opus_decoder_destroy) {}

SpeechDecoder::~SpeechDecoder() = default;

std::vector<std::int16_t> SpeechDecoder::Decode(std::string_view packet)
{
    if (packet.empty())
        return {}; // otherwise the codec would treat it as a lost packet and synthesize speech
    std::vector<std::int16_t> samples(Mixer::rate * 120 / 1000);
    const int count = opus_decode(codec.get(), reinterpret_cast<const unsigned char*>(packet.data()),
                                  std::int32_t(packet.size()), samples.data(), int(samples.size()), 0);
    samples.resize(std::max(count, 0));
    return samples;
}
