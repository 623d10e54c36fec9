#include "platform/vorbis.h"

#include "platform/mixer.h"

#include <vorbis/vorbisfile.h>

#include <bit>
#include <memory>
#include <stdexcept>

namespace {

std::size_t Read(void* target, std::size_t size, std::size_t count, void* source)
{
    auto& left = *static_cast<std::string_view*>(source);
    const std::size_t read = left.copy(static_cast<char*>(target), size * count);
    left.remove_prefix(read);
    return read / size;
}

} // namespace

Recording DecodeVorbis(std::string_view file)
{
    OggVorbis_File stream;
    if (ov_open_callbacks(&file, &stream, nullptr, 0, {Read, nullptr, nullptr, nullptr}) != 0)
        throw std::runtime_error("it is no Ogg Vorbis file");
    const std::unique_ptr<OggVorbis_File, decltype(&ov_clear)> closing(&stream, ov_clear);
    const vorbis_info& info = *ov_info(&stream, -1);
    if (info.rate != Mixer::rate || info.channels > 2)
        throw std::runtime_error("its rate or its channels do not fit");

    Recording recording{{}, info.channels};
    constexpr int bytes = sizeof(std::int16_t), isSigned = 1, isBigEndian = std::endian::native == std::endian::big;
    std::array<std::int16_t, 4096> part;
    for (;;) {
        int section;
        const long read =
            ov_read(&stream, reinterpret_cast<char*>(part.data()), sizeof part, isBigEndian, bytes, isSigned, &section);
        if (read == 0)
            return recording;
        if (read < 0)
            throw std::runtime_error("it is damaged");
        recording.samples.insert(recording.samples.end(), part.begin(), part.begin() + read / bytes);
    }
}
