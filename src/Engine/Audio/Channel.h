#pragma once

#include "Engine/Audio/IAudioOutput.h"
#include "Engine/Audio/SoundFile.h"

#include <AL/al.h>

#include <array>
#include <optional>

namespace Engine {

/// Samples in OpenAL's hands. Private to this folder.
class SampleBuffer {
public:
    SampleBuffer() { alGenBuffers(1, &_name); }
    SampleBuffer(const SampleBuffer&) = delete;
    ~SampleBuffer() { alDeleteBuffers(1, &_name); }

    ALuint Name() const { return _name; }
    void Fill(const std::vector<float>& samples, const SoundFile& from);

private:
    ALuint _name = 0;
};

/// The OpenAL source that sounds one voice. Private to this folder.
class Channel {
public:
    /// Plays samples that are decoded already or, without them, decodes the clip's file as it goes.
    Channel(const Voice& voice, const SampleBuffer* wholeClip);
    Channel(const Channel&) = delete;
    ~Channel();

    void Follow(const Voice& voice);
    void SetPaused(bool paused);

    /// Its voice is gone.
    void Release();
    bool IsOver() const;

    /// Keeps a stream supplied. To be called several times a second.
    void Feed();

private:
    using SteadyClock = std::chrono::steady_clock;

    void StartStream(float from);
    bool QueueNextPiece();
    ALint Get(ALenum property) const;

    Voice _voice;
    ALuint _source = 0;
    std::optional<SteadyClock::time_point> _overAt;

    std::optional<SoundFile> _stream;
    std::optional<std::array<SampleBuffer, 4>> _pieces;
    size_t _nextPiece = 0;
};

} // namespace Engine
