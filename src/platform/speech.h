#pragma once

#include <cstdint>
#include <memory>
#include <span>
#include <string>
#include <string_view>
#include <vector>

struct OpusDecoder;
struct OpusEncoder;

/// Turns what a microphone hears, mono, into packets for `SpeechDecoder`: 17 a second, of some 120 bytes.
class SpeechEncoder {
public:
    static constexpr int rate = 16000;

    SpeechEncoder();
    ~SpeechEncoder();

    /// The packets that these samples complete.
    std::vector<std::string> Encode(std::span<const std::int16_t> samples);

private:
    std::unique_ptr<OpusEncoder, void (*)(OpusEncoder*)> codec;
    std::vector<std::int16_t> begun; ///< of the next packet
};

class SpeechDecoder {
public:
    SpeechDecoder();
    ~SpeechDecoder();

    /// At `Mixer::rate`, mono. Nothing for what is no packet.
    std::vector<std::int16_t> Decode(std::string_view packet);

private:
    std::unique_ptr<OpusDecoder, void (*)(OpusDecoder*)> codec;
};
