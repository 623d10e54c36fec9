#pragma once

#include <vorbis/vorbisfile.h>

#include <array>
#include <cstdint>
#include <span>
#include <string_view>

struct Recording;

/// Decodes an Ogg Vorbis file of one or two channels at `Mixer::rate`, part by part. Throws std::runtime_error for any
/// other. The file outlives it.
class VorbisReader {
public:
    explicit VorbisReader(std::string_view file);
    VorbisReader(const VorbisReader&) = delete;
    ~VorbisReader() { ov_clear(&stream); }

    int Channels() { return ov_info(&stream, -1)->channels; }
    /// Until it is asked again; nothing at the end.
    std::span<const std::int16_t> Next();

private:
    std::string_view left;
    OggVorbis_File stream{};
    std::array<std::int16_t, 4096> part;
};

/// The whole file.
Recording DecodeVorbis(std::string_view file);
