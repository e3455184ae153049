#include "Engine/Audio/Channel.h"

#include "Engine/Core/Math.h"

#include <AL/alext.h>

#include <cmath>

namespace Engine {
namespace {

using namespace std::chrono_literals;

constexpr int PieceFrames = 8192;

/// The speakers lag behind the game's clock by up to so many seconds. That must cost no sound its attack or its tail.
constexpr float Lag = 0.1f;

/// OpenAL glides to a new gain within one block of samples, whereas stopping would click.
constexpr auto FadeOut = 60ms;

/// A voice that becomes audible later, by a fade or as the listener comes near, joins in where it has got to.
float EntryOf(const Voice& voice)
{
    return std::abs(voice.time - voice.startTime) < Lag ? voice.startTime : voice.time;
}

} // namespace

void SampleBuffer::Fill(const std::vector<float>& samples, const SoundFile& from)
{
    alBufferData(_name, from.IsStereo() ? AL_FORMAT_STEREO_FLOAT32 : AL_FORMAT_MONO_FLOAT32, samples.data(),
                 static_cast<ALsizei>(samples.size() * sizeof(float)), from.Rate());
}

Channel::Channel(const Voice& voice, const SampleBuffer* wholeClip)
{
    if (!wholeClip)
        _stream.emplace(voice.clip->File());

    alGenSources(1, &_source);
    alSourcei(_source, AL_DIRECT_CHANNELS_SOFT, AL_TRUE); // stereo keeps its width
    Follow(voice);
    if (wholeClip) {
        alSourcei(_source, AL_BUFFER, static_cast<ALint>(wholeClip->Name()));
        alSourcef(_source, AL_SEC_OFFSET, EntryOf(voice));
        alSourcePlay(_source);
    } else {
        StartStream(EntryOf(voice));
    }
}

Channel::~Channel()
{
    alDeleteSources(1, &_source);
}

void Channel::Follow(const Voice& voice)
{
    _voice = voice;
    _overAt.reset();
    alSourcef(_source, AL_GAIN, voice.gain);
    alSourcef(_source, AL_PITCH, voice.pitch);
    alSourcei(_source, AL_LOOPING, voice.loop && !_stream);

    // OpenAL's listener stays at the origin, facing its -z. The sound stands a metre before it, at most 30 degrees to
    // the side, which still leaves something for the other ear.
    const float angle = voice.pan * glm::radians(30.f);
    alSource3f(_source, AL_POSITION, std::sin(angle), 0, -std::cos(angle));
}

void Channel::SetPaused(bool paused)
{
    if (paused)
        alSourcePause(_source);
    else if (Get(AL_SOURCE_STATE) == AL_PAUSED) // one that has ended would begin again
        alSourcePlay(_source);
}

void Channel::Release()
{
    if (_overAt)
        return;
    const bool ringsOut = !_voice.loop && _voice.clip->Length() - _voice.time < Lag;
    if (!ringsOut)
        alSourcef(_source, AL_GAIN, 0);
    _overAt = SteadyClock::now() + (ringsOut ? 500ms : FadeOut);
}

bool Channel::IsOver() const
{
    return _overAt && (Get(AL_SOURCE_STATE) != AL_PLAYING || SteadyClock::now() > *_overAt);
}

void Channel::StartStream(float from)
{
    _pieces.emplace();
    _stream->Seek(from);
    Feed();
}

void Channel::Feed()
{
    if (!_stream)
        return;

    // Asked first: a source that runs dry after this must not be started on pieces that it has played.
    const bool standing = Get(AL_SOURCE_STATE) != AL_PLAYING;
    for (ALint played = Get(AL_BUFFERS_PROCESSED); played > 0; --played) {
        ALuint piece = 0;
        alSourceUnqueueBuffers(_source, 1, &piece);
    }

    ALint queued = Get(AL_BUFFERS_QUEUED);
    while (queued < std::ssize(*_pieces) && QueueNextPiece())
        ++queued;
    if (standing && queued > 0)
        alSourcePlay(_source);
}

bool Channel::QueueNextPiece()
{
    std::vector<float> samples = _stream->Read(PieceFrames);
    if (samples.empty() && _voice.loop) {
        _stream->Seek(0);
        samples = _stream->Read(PieceFrames);
    }
    if (samples.empty())
        return false;

    SampleBuffer& piece = (*_pieces)[_nextPiece++ % _pieces->size()];
    piece.Fill(samples, *_stream);
    const ALuint name = piece.Name();
    alSourceQueueBuffers(_source, 1, &name);
    return true;
}

ALint Channel::Get(ALenum property) const
{
    ALint value = 0;
    alGetSourcei(_source, property, &value);
    return value;
}

} // namespace Engine
