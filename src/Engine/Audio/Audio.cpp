/*
 * Keeps sources and mixers in time and hands the output a mix. At the frame's Input point, Advance
 * moves them on by the real time passed; at Commit, Present drops ended sources and collects the
 * audible voices. Sources enter the list through Add and leave it in Present, so in between it may
 * hold dead or finished ones.
 */
#include "Engine/Audio/Audio.h"

#include "Engine/Audio/AudioListener.h"
#include "Engine/Core/FrameLoop.h"
#include "Engine/Scene/ComponentTypes.h"

namespace Engine {

Audio::Audio(std::unique_ptr<IAudioOutput> output) : _output(std::move(output)), _advancedTo(Clock::RealTime())
{
    FrameLoop::At(FramePoint::Input).Subscribe(*this, [this] { Advance(); });
    FrameLoop::At(FramePoint::Commit).Subscribe(*this, [this] { Present(); });
    // Restarts the measurement, so that the time spent in a pause isn't played as one big step.
    FrameLoop::OnPause().Subscribe(*this, [this](bool) { _advancedTo = Clock::RealTime(); });
}

AudioMixer& Audio::Mixer(const std::string& path)
{
    // The check comes first because try_emplace's arguments, and so Make, are evaluated even for a
    // known path.
    if (!_mixers.contains(path))
        _mixers.try_emplace(path, *this, Make<AudioMixer>(path));
    return *_mixers.at(path);
}

void Audio::Add(AudioSource& source)
{
    // A source that plays again moves to the end and is still listed once.
    std::erase(_sources, &source);
    _sources.emplace_back(source);
    _onPlayed.Emit(source);
}

// By real time, for the speakers play on through a hitch.
void Audio::Advance()
{
    // Taken before the return below, so that time spent paused isn't made up for later.
    const double seconds = Clock::RealTime() - std::exchange(_advancedTo, Clock::RealTime());
    if (_paused)
        return;
    for (const auto& [path, mixer] : _mixers)
        mixer->Advance(static_cast<float>(seconds));
    for (const Ref<AudioSource>& source : _sources)
        if (source && source->IsPlaying())
            source->Advance(seconds);
}

void Audio::Present()
{
    // Must precede the loop below, which dereferences each source unchecked.
    std::erase_if(_sources, [](const Ref<AudioSource>& source) { return !source || !source->IsPlaying(); });

    const AudioListener* listener = AudioListener::CurrentOrNull();
    const Pose ears = listener ? listener->Object().GetPose() : Pose();
    _mix.paused = _paused || FrameLoop::Current().IsPaused();
    _mix.voices.clear();
    for (const Ref<AudioSource>& source : _sources)
        if (Voice voice = source->HeardFrom(ears); voice.gain > 0)
            _mix.voices.push_back(std::move(voice));

    if (_output)
        _output->Present(_mix);
}

void Audio::OnDispose()
{
    for (const Ref<AudioSource>& source : _sources)
        if (source)
            source->Stop();
    _output.reset();
}

void RegisterAudioComponents()
{
    RegisterComponent<AudioListener, AudioSource>();
}

} // namespace Engine
