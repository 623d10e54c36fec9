#include "platform/vorbis.h"

#include "platform/mixer.h"

#include <bit>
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

VorbisReader::VorbisReader(std::string_view file) : left(file)
{
    if (ov_open_callbacks(&left, &stream, nullptr, 0, {Read, nullptr, nullptr, nullptr}) != 0)
        throw std::runtime_error("not an Ogg Vorbis file");
    if (ov_info(&stream, -1)->rate != Mixer::rate || Channels() > 2) {
        ov_clear(&stream);
        throw std::runtime_error("unsupported sample rate or channel count");
    }
}

std::span<const std::int16_t> VorbisReader::Next()
{
    constexpr int bytes = sizeof(std::int16_t), isSigned = 1, isBigEndian = std::endian::native == std::endian::big;
    int section;
    const long read =
        ov_read(&stream, reinterpret_cast<char*>(part.data()), sizeof part, isBigEndian, bytes, isSigned, &section);
    if (read < 0)
        throw std::runtime_error("damaged file");
    return std::span(part).first(read / bytes);
}

Recording DecodeVorbis(std::string_view file)
{
    VorbisReader reader(file);
    Recording recording{{}, reader.Channels()};
    for (auto part = reader.Next(); !part.empty(); part = reader.Next())
        recording.samples.insert(recording.samples.end(), part.begin(), part.end());
    return recording;
}
