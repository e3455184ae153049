#pragma once

#include "Engine/Audio/AudioSource.h"
#include "Engine/Core/Subject.h"
#include "Engine/Core/System.h"

namespace Engine {

/// Keeps the time of all sources and mixers, and tells the output after each frame what there is to hear.
///
///     Make<Audio>(std::make_unique<Speakers>());  // the game
///     Start<Audio>();                             // a test, or a run without a window: all the same, in silence
class Audio final : public System<Audio> {
public:
    explicit Audio(std::unique_ptr<IAudioOutput> output = nullptr);

    /// By its content path, "sounds/mixers/Music.json". It is read on first use, and lasts as long as this object.
    AudioMixer& Mixer(const std::string& path);

    /// Holds all sounds where they are. The program's pause does that too.
    void SetPaused(bool paused) { _paused = paused; }

    /// Whenever a source begins to play, be it heard or not.
    const Subject<AudioSource>& OnPlayed() const { return _onPlayed; }

    /// What was to be heard after the last frame, in the order of beginning. Silent sources are not in it.
    const Mix& LastMix() const { return _mix; }

private:
    friend class AudioSource;

    void Add(AudioSource& source);
    void Advance();
    void Present();
    void OnDispose() override;

    std::unique_ptr<IAudioOutput> _output;
    std::map<std::string, Owned<AudioMixer>> _mixers;
    std::vector<Ref<AudioSource>> _sources;
    Subject<AudioSource> _onPlayed{*this};
    Mix _mix;
    double _advancedTo;
    bool _paused = false;
};

void RegisterAudioComponents();

} // namespace Engine
