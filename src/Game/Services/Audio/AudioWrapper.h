#pragma once

#include "Engine/Animation/Tween.h"
#include "Engine/Audio/AudioSource.h"
#include "Game/Base/Prelude.h"

namespace Game {

struct SoundContent;

/// The object of one sound, or of the music.
class AudioWrapper final : public Component {
public:
    using Clip = std::shared_ptr<const AudioClip>;

    void BuildView(Clip clip, const AudioGroup& group, const SoundContent& sound);

    /// Plays the clips in their order from `startIndex` on, round and round.
    void BuildPlaylistView(std::vector<Clip> clips, size_t startIndex, const AudioGroup& group, float volume);

    bool IsPlaying() const { return _audioSource->IsPlaying(); }

    /// From silence to the volume that it has.
    void FadeIn(float duration);
    void FadeOut(float duration, std::function<void()> onComplete);

    /// It stays where the target was last.
    void SetFollowTarget(SceneObject& target);

private:
    void PlayFromPlaylist(size_t index);
    void FadeTo(float volume, float duration);

    Ref<AudioSource> _audioSource;

    Tween _fadeTween;
    std::vector<Clip> _playlist;
    size_t _playlistIndex = 0;

    BOOST_DESCRIBE_CLASS(AudioWrapper, (Component), (), (), (_audioSource))
};

void RegisterGameAudioComponents();

} // namespace Game
