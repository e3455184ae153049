/*
 * Makes a set of OpenAL channels match each mix. A voice with a new id gets a channel, a known one
 * is followed, and one that the mix no longer has is released, then erased when its channel is
 * over. Short clips are decoded into buffers that later voices share, while long ones are left to
 * the channel to stream.
 */
#include "Engine/Audio/Playback.h"

#include "Engine/Core/Log.h"

#include <AL/alext.h>

namespace Engine {
namespace {

/// Shorter clips are decoded once and kept. Music and ambience would take many megabytes, and long to begin.
constexpr float StreamedFromSeconds = 8;

/// More voices wait for a free channel.
constexpr size_t MostChannels = 128;

// OpenAL doesn't destroy a context that is still current, so it is let go first.
void DestroyContext(ALCcontext* context)
{
    alcMakeContextCurrent(nullptr);
    alcDestroyContext(context);
}

} // namespace

Playback::Playback(ALCdevice& device, std::vector<ALCint> settings) : _context(nullptr, DestroyContext)
{
    // The filter that imitates a head would colour every click and coin.
    settings.insert(settings.end(), {ALC_HRTF_SOFT, ALC_FALSE, 0});
    // The 0 added above ends the list, so callers pass their pairs without one.
    _context.reset(alcCreateContext(&device, settings.data()));
    if (!_context || !alcMakeContextCurrent(_context.get()))
        throw std::runtime_error(alcGetString(&device, alcGetError(&device)));
    // The gain of a voice has the distance worked in already; OpenAL must not apply it again.
    alDistanceModel(AL_NONE);
}

void Playback::Update(const Mix& mix)
{
    SetPaused(mix.paused);
    // While paused, channels are neither released nor fed. The first mix after the pause catches
    // up.
    if (_paused)
        return;

    for (const Voice& voice : mix.voices)
        Sound(voice);
    for (auto& [id, channel] : _channels) {
        if (std::ranges::find(mix.voices, id, &Voice::id) == mix.voices.end())
            channel.Release();
        channel.Feed();
    }
    std::erase_if(_channels, [](const auto& entry) { return entry.second.IsOver(); });
}

void Playback::SetPaused(bool paused)
{
    if (std::exchange(_paused, paused) != paused)
        for (auto& [id, channel] : _channels)
            channel.SetPaused(paused);
}

void Playback::Sound(const Voice& voice)
{
    if (const auto found = _channels.find(voice.id); found != _channels.end()) {
        found->second.Follow(voice);
        return;
    }
    // Clips that failed are remembered, or each frame would open the file and warn again. A voice
    // turned away for lack of channels gets another chance with the next mix.
    if (_channels.size() >= MostChannels || _unreadable.contains(voice.clip))
        return;

    try {
        _channels.try_emplace(voice.id, voice, DecodedOrNull(voice.clip));
    } catch (const std::exception& error) {
        _unreadable.insert(voice.clip);
        Log::Warning("A sound stays silent. {}", error.what());
    }
}

const SampleBuffer* Playback::DecodedOrNull(const std::shared_ptr<const AudioClip>& clip)
{
    if (clip->Length() >= StreamedFromSeconds)
        return nullptr;
    if (!_decoded.contains(clip)) {
        // Opened before the map gets its entry, so a file that throws leaves no empty buffer
        // behind.
        SoundFile file(clip->File());
        _decoded[clip].Fill(file.ReadAll(), file);
    }
    return &_decoded.at(clip);
}

} // namespace Engine
