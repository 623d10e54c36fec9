#pragma once

#include <cstdint>
#include <memory>
#include <span>
#include <string>
#include <string_view>
#include <vector>

struct OpusDecoder;
struct OpusEncoder;

/// Encodes mono speech from a microphone: 17 packets per second of about 120 bytes each.
class SpeechEncoder {
public:
    static constexpr int rate = 16000;

    SpeechEncoder();
    ~SpeechEncoder();

    /// Returns the packets that are complete after adding these samples.
    std::vector<std::string> Encode(std::span<const std::int16_t> samples);

private:
    std::unique_ptr<OpusEncoder, void (*)(OpusEncoder*)> codec;
    std::vector<std::int16_t> begun; ///< samples of the next packet
};

class SpeechDecoder {
public:
    SpeechDecoder();
    ~SpeechDecoder();

    /// Returns mono samples at `Mixer::rate`, or none if the packet is invalid.
    std::vector<std::int16_t> Decode(std::string_view packet);

private:
    std::unique_ptr<OpusDecoder, void (*)(OpusDecoder*)> codec;
};
