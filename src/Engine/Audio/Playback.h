#pragma once

#include "Engine/Audio/Channel.h"

#include <AL/alc.h>

#include <map>
#include <set>

namespace Engine {

/// Makes an OpenAL device sound like the mix. It decodes in the thread that calls it. There is one at a time.
/// Private to this folder.
class Playback {
public:
    /// The device must outlive it. `settings` are pairs of an attribute of the context and its value.
    explicit Playback(ALCdevice& device, std::vector<ALCint> settings = {});

    /// To be called several times a second, even if the mix is the same: streams need it.
    void Update(const Mix& mix);

private:
    void SetPaused(bool paused);
    void Sound(const Voice& voice);
    const SampleBuffer* DecodedOrNull(const std::shared_ptr<const AudioClip>& clip);

    std::unique_ptr<ALCcontext, void (*)(ALCcontext*)> _context;
    std::map<std::shared_ptr<const AudioClip>, SampleBuffer> _decoded;
    std::set<std::shared_ptr<const AudioClip>> _unreadable;
    std::map<uint64_t, Channel> _channels; // by voice; they go before the samples that they play
    bool _paused = false;
};

} // namespace Engine
