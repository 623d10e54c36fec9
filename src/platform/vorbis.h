#pragma once

#include <vorbis/vorbisfile.h>

#include <array>
#include <cstdint>
#include <span>
#include <string_view>

struct Recording;

/// Decodes an Ogg Vorbis file in parts. Throws std::runtime_error unless it has one or two channels at `Mixer::rate`.
/// `file` must outlive this object.
class VorbisReader {
public:
    explicit VorbisReader(std::string_view file);
    VorbisReader(const VorbisReader&) = delete;
    ~VorbisReader() { ov_clear(&stream); }

    int Channels() { return ov_info(&stream, -1)->channels; }
    /// Returns the next samples, or none at the end of the file. They stay valid until the next call.
    std::span<const std::int16_t> Next();

private:
    std::string_view left;
    OggVorbis_File stream{};
    std::array<std::int16_t, 4096> part;
};

/// Decodes the whole file.
Recording DecodeVorbis(std::string_view file);
