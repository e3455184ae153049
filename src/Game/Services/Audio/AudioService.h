#pragma once

#include "Engine/Core/Ref.h"
#include "Game/Services/Audio/IAudioService.h"

#include <map>
#include <string>
#include <vector>

namespace Engine {
class AudioMixer;
}

namespace Game {

class AudioWrapper;
class SettingsService;
struct AudioContent;
struct SoundContent;

/// Plays all sounds and the music. The settings only mute its mixers: everything else goes on as if it were heard.
class AudioService final : public BaseDisposable, public IAudioService {
public:
    explicit AudioService(SettingsService& settingsService) : _settingsService(settingsService) {}

    /// Until then no key has an entry. The content must outlive the service.
    void Initialize(const AudioContent& content);
    /// Replaces the content, and stops all sounds.
    void SetContent(const AudioContent& content);

    void PlaySound(std::string_view key, std::optional<Vector3> position = {}) override;
    Owned<BaseDisposable> PlaySoundDisposable(std::string_view key, std::optional<Vector3> position = {}) override;
    Owned<BaseDisposable> PlaySoundFadeDisposable(std::string_view key, float fadeDuration,
                                                  std::optional<Vector3> position = {}) override;
    Owned<BaseDisposable> PlaySoundFollowTransformDisposable(std::string_view key, SceneObject& followTarget) override;
    void StopAllSounds(std::string_view key) override;
    void StopAllSounds() override;
    bool IsSoundPlaying(std::string_view key) const override;
    void PlayMusic(std::string_view key) override;
    void StopMusic() override;

private:
    /// One key of the content.
    struct Sound {
        int AliveCount() const;
        bool MayPlay() const;
        void StopAll();

        const SoundContent* content;
        std::vector<Ref<AudioWrapper>> instances{};
        std::optional<double> lastPlayTime{};
    };

    void ApplySettings(float seconds);
    Ref<AudioWrapper> Play(std::string_view key, std::optional<Vector3> position);
    void RemoveFinishedSounds();

    SettingsService& _settingsService;
    const AudioContent* _audioContent = nullptr;
    Ref<AudioMixer> _soundMixer;
    Ref<AudioMixer> _musicMixer;
    std::map<std::string, Sound, std::less<>> _sounds;
    /// Of all keys, so that a quiet frame looks at nothing.
    std::vector<Ref<AudioWrapper>> _playing;
    Ref<AudioWrapper> _musicWrapper;
};

} // namespace Game
