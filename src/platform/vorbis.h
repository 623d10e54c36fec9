#pragma once

#include <string_view>

struct Recording;

/// Decodes an Ogg Vorbis file of one or two channels at `Mixer::rate`. Throws std::runtime_error for any other.
Recording DecodeVorbis(std::string_view file);
