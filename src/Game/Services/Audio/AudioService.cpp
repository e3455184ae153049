/*
 * Plays sounds by key and one playlist of music, through two mixers that the settings mute. Every
 * sound request goes through Play, which asks the key's entry, creates a wrapper and notes it
 * twice: in the entry, for the cap and for stopping by key, and in _playing, for the clean-up each
 * frame. The public variants either drop the wrapper or return a handle that ends the sound.
 * Initialize must come first, as it makes the entries and mixers. The music's wrapper is in
 * neither list.
 */
#include "Game/Services/Audio/AudioService.h"

#include "Engine/Audio/Audio.h"
#include "Engine/Audio/AudioClip.h"
#include "Engine/Core/FrameLoop.h"
#include "Engine/Core/Random.h"
#include "Engine/Scene/Template.h"
#include "Game/Data/Sections/AudioContent.h"
#include "Game/ResourceMap/System_Audio/AudioWrapper.h"
#include "Game/Services/Audio/AudioWrapper.h"
#include "Game/Services/Settings/SettingsService.h"

namespace Game {

namespace {

constexpr float MuteSeconds = 0.2f;
const std::string MasterGroup = "Master";

void Stop(const Ref<AudioWrapper>& sound)
{
    if (sound)
        sound->Object().Destroy();
}

/// Stops its sound when it ends, at once or with a fade.
class SoundDisposable final : public BaseDisposable {
public:
    // Gives an empty handle for a sound that did not start, so the caller can tell by testing it.
    static Owned<BaseDisposable> For(const Ref<AudioWrapper>& sound, std::optional<float> fadeDuration = {})
    {
        if (!sound)
            return {};
        return Make<SoundDisposable>(sound, fadeDuration);
    }

    SoundDisposable(const Ref<AudioWrapper>& sound, std::optional<float> fadeDuration)
        : _sound(sound), _fadeDuration(fadeDuration)
    {
    }

private:
    void OnDispose() override
    {
        // The callback holds its own copy of the reference, as this object may be gone when the
        // fade ends. If the sound has ended already, the reference is null and Stop does nothing.
        if (_sound && _fadeDuration)
            _sound->FadeOut(*_fadeDuration, [sound = _sound] { Stop(sound); });
        else
            Stop(_sound);
    }

    Ref<AudioWrapper> _sound;
    std::optional<float> _fadeDuration;
};

// The count must be above 0. Both callers rule out an empty list first: Play through MayPlay,
// PlayMusic by its early return.
size_t RandomIndex(size_t count)
{
    return Random::Range(0, static_cast<int>(count));
}

} // namespace

// A sound that is fading out still counts, as it lives until the fade has ended.
int AudioService::Sound::AliveCount() const
{
    return static_cast<int>(std::ranges::count_if(instances, [](const auto& instance) { return bool(instance); }));
}

bool AudioService::Sound::MayPlay() const
{
    // With 0.5 seconds, a sound played at 0 is refused at 0.3 and allowed at 0.6. Before the first
    // play there is no time to compare with, so nothing is held back.
    const bool throttled = lastPlayTime && Clock::GameTime() - *lastPlayTime < content->ThrottleSeconds;
    return !throttled && !content->Clips.empty() && AliveCount() < content->MaxSoundsCount;
}

void AudioService::Sound::StopAll()
{
    // The list is emptied before the first sound is destroyed, so whatever that sets off finds no
    // half-stopped list.
    std::ranges::for_each(std::exchange(instances, {}), Stop);
}

void AudioService::Initialize(const AudioContent& content)
{
    SetContent(content);

    _soundMixer = Audio::Current().Mixer("sounds/mixers/Sound.json");
    _musicMixer = Audio::Current().Mixer("sounds/mixers/Music.json");
    _settingsService.OnSettingChanged().Subscribe(*this, [this](SettingsType) { ApplySettings(MuteSeconds); });
    // At the start the settings take hold at once, without a fade.
    ApplySettings(0);

    FrameLoop::At(FramePoint::Update).Subscribe(*this, [this] { RemoveFinishedSounds(); });
}

void AudioService::SetContent(const AudioContent& content)
{
    StopAllSounds();
    // The entries point into the old content, so they go along with it. Their throttle times start
    // afresh. The music is not touched.
    _sounds.clear();
    _audioContent = &content;
    for (const auto& [key, sound] : content.Sounds)
        _sounds.try_emplace(key, Sound{&sound});
    // An existing entry is kept, so a key that is in both lists plays the one from Sounds.
    for (const auto& [key, sound] : content.Ambient)
        _sounds.try_emplace(key, Sound{&sound});
}

void AudioService::ApplySettings(float seconds)
{
    _soundMixer->TransitionTo(_settingsService.IsOn(SettingsType::Sounds) ? "default" : "mute", seconds);
    _musicMixer->TransitionTo(_settingsService.IsOn(SettingsType::Music) ? "default" : "mute", seconds);
}

void AudioService::PlaySound(std::string_view key, std::optional<Vector3> position)
{
    Play(key, position);
}

Owned<BaseDisposable> AudioService::PlaySoundDisposable(std::string_view key, std::optional<Vector3> position)
{
    return SoundDisposable::For(Play(key, position));
}

Owned<BaseDisposable> AudioService::PlaySoundFadeDisposable(std::string_view key, float fadeDuration,
                                                            std::optional<Vector3> position)
{
    const Ref<AudioWrapper> sound = Play(key, position);
    if (sound)
        sound->FadeIn(fadeDuration);
    return SoundDisposable::For(sound, fadeDuration);
}

Owned<BaseDisposable> AudioService::PlaySoundFollowTransformDisposable(std::string_view key, SceneObject& followTarget)
{
    const Ref<AudioWrapper> sound = Play(key, followTarget.Position());
    if (sound)
        sound->SetFollowTarget(followTarget);
    return SoundDisposable::For(sound);
}

// Returns an empty reference if the service has ended, the key is unknown or its entry refuses. A
// refused request leaves lastPlayTime as it was.
Ref<AudioWrapper> AudioService::Play(std::string_view key, std::optional<Vector3> position)
{
    const auto found = _sounds.find(key);
    if (Disposed() || found == _sounds.end() || !found->second.MayPlay())
        return {};

    Sound& sound = found->second;
    const auto& clips = sound.content->Clips;
    AudioWrapper::Clip clip = clips[RandomIndex(clips.size())].GetAsset();
    const Pose pose{position.value_or(Vector3(0)), Quaternion()};
    const auto instance = Instantiate<AudioWrapper>(*this, ResourceMap::System_Audio::AudioWrapper, pose);
    instance->BuildView(std::move(clip), _soundMixer->GetGroup(MasterGroup), *sound.content);

    sound.lastPlayTime = Clock::GameTime();
    // Without this the list would keep a null reference for each sound that has ended, and grow
    // with every play.
    std::erase(sound.instances, Ref<AudioWrapper>());
    sound.instances.push_back(instance);
    _playing.push_back(instance);
    return instance;
}

// Destroying a finished sound is what frees its place under the cap.
void AudioService::RemoveFinishedSounds()
{
    for (const Ref<AudioWrapper>& sound : _playing)
        if (sound && !sound->IsPlaying())
            Stop(sound);
    std::erase(_playing, Ref<AudioWrapper>());
}

void AudioService::StopAllSounds(std::string_view key)
{
    if (const auto found = _sounds.find(key); found != _sounds.end())
        found->second.StopAll();
}

void AudioService::StopAllSounds()
{
    // The references stay in the list; RemoveFinishedSounds drops them once they are null.
    std::ranges::for_each(_playing, Stop);
}

bool AudioService::IsSoundPlaying(std::string_view key) const
{
    const auto found = _sounds.find(key);
    return found != _sounds.end() && found->second.AliveCount() > 0;
}

void AudioService::PlayMusic(std::string_view key)
{
    // Comes before the lookup, so an unknown key throws with the old music already stopped.
    StopMusic();
    const std::string name(key);
    if (!_audioContent || !_audioContent->Music.contains(name))
        throw std::out_of_range("The section Audio has no music '" + name + "'");

    const MusicContent& music = _audioContent->Music.at(name);
    std::vector<AudioWrapper::Clip> playlist;
    for (const auto& link : music.Clips)
        playlist.push_back(link.GetAsset());
    if (playlist.empty())
        return;

    // Only the starting point is random, the order is not: clips A and B with a start of 1 give B,
    // A, B.
    const size_t start = RandomIndex(playlist.size());
    _musicWrapper = Instantiate<AudioWrapper>(*this, ResourceMap::System_Audio::AudioWrapper);
    _musicWrapper->BuildPlaylistView(std::move(playlist), start, _musicMixer->GetGroup(MasterGroup), music.Volume);
}

void AudioService::StopMusic()
{
    Stop(_musicWrapper);
}

} // namespace Game
