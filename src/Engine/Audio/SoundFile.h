#pragma once

#include <sndfile.h>

#include <filesystem>
#include <memory>
#include <vector>

namespace Engine {

/// Decodes a mono or stereo file, piece by piece. A frame is one sample for each channel. Private to this folder.
class SoundFile {
public:
    /// The error names the file and the reason.
    explicit SoundFile(const std::filesystem::path& path);

    bool IsStereo() const { return _info.channels == 2; }
    int Rate() const { return _info.samplerate; }
    float Seconds() const { return static_cast<float>(_info.frames) / static_cast<float>(_info.samplerate); }

    void Seek(float seconds);

    /// The samples of the next frames: fewer than asked for only at the end.
    std::vector<float> Read(sf_count_t frames);
    std::vector<float> ReadAll() { return Read(_info.frames); }

private:
    SF_INFO _info{};
    std::unique_ptr<SNDFILE, int (*)(SNDFILE*)> _file{nullptr, sf_close};
};

} // namespace Engine
