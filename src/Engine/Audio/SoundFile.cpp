/*
 * Decodes a sound file through libsndfile, from a chosen second onwards. Opening refuses all but
 * one or two channels, and `Read` gives their samples interleaved.
 */
#include "Engine/Audio/SoundFile.h"

#include <fmt/core.h>

#include <mutex>

namespace Engine {

SoundFile::SoundFile(const std::filesystem::path& path)
{
    // The library keeps the outcome of opening in globals.
    static std::mutex opening;
    // Held until the constructor ends, so that the error text belongs to this file and not to one
    // that another thread opens.
    const std::lock_guard lock(opening);

    _file.reset(sf_open(path.c_str(), SFM_READ, &_info));
    if (!_file)
        throw std::runtime_error(fmt::format("Can't read '{}': {}", path.string(), sf_strerror(nullptr)));
    if (_info.frames == SF_COUNT_MAX)
        throw std::runtime_error(fmt::format("'{}' is cut off.", path.string()));
    if (_info.channels > 2)
        throw std::runtime_error(fmt::format("'{}' has {} channels; 1 or 2 would fit.", path.string(), _info.channels));
}

void SoundFile::Seek(float seconds)
{
    // A place beyond the end becomes the end, where `Read` gives nothing.
    sf_seek(_file.get(), std::min(static_cast<sf_count_t>(double{seconds} * Rate()), _info.frames), SEEK_SET);
}

std::vector<float> SoundFile::Read(sf_count_t frames)
{
    std::vector<float> samples(frames * _info.channels);
    // Fewer frames may be left than were asked for; an empty result means the end.
    samples.resize(sf_readf_float(_file.get(), samples.data(), frames) * _info.channels);
    return samples;
}

} // namespace Engine
