/*
 * Drives one audio source, either with a single clip set up from its content entry or with a
 * playlist that moves on by itself. One of the two Build methods has to come first, since it sets
 * the volume that FadeIn later takes as its goal. Both fades share one tween, so a new fade
 * replaces the one under way. The playlist and the following of a target run in the frame loop's
 * Update.
 */
#include "Game/Services/Audio/AudioWrapper.h"

#include "Engine/Animation/Tweens.h"
#include "Engine/Audio/AudioClip.h"
#include "Engine/Core/FrameLoop.h"
#include "Engine/Core/Random.h"
#include "Engine/Scene/ComponentTypes.h"
#include "Game/Data/Sections/AudioContent.h"

namespace Game {

void AudioWrapper::BuildView(Clip clip, const AudioGroup& group, const SoundContent& sound)
{
    // Read before the clip is moved into the source, after which this pointer is empty.
    const float length = clip->Length();
    _audioSource->SetClip(std::move(clip));
    _audioSource->SetGroup(group);
    _audioSource->SetVolume(sound.Volume);
    _audioSource->SetLoop(sound.LoopType != SoundLoopType::NoLoop);
    _audioSource->SetSpatialBlend(sound.Is3D ? 1 : 0);
    _audioSource->SetMaxDistance(sound.MaxDistance);
    if (sound.LoopType == SoundLoopType::LoopFromRandomPlace)
        _audioSource->SetTime(Random::Range(0.f, length));
    _audioSource->Play();
}

void AudioWrapper::BuildPlaylistView(std::vector<Clip> clips, size_t startIndex, const AudioGroup& group, float volume)
{
    _playlist = std::move(clips);
    _audioSource->SetGroup(group);
    _audioSource->SetVolume(volume);
    PlayFromPlaylist(startIndex);

    FrameLoop::At(FramePoint::Update).Subscribe(*this, [this] {
        if (!IsPlaying())
            PlayFromPlaylist(_playlistIndex + 1);
    });
}

void AudioWrapper::PlayFromPlaylist(size_t index)
{
    // The index wraps round: with three clips, 2 + 1 = 3 gives 0, the first again. The list must
    // hold at least one clip.
    _playlistIndex = index % _playlist.size();
    _audioSource->SetClip(_playlist[_playlistIndex]);
    _audioSource->Play();
}

void AudioWrapper::FadeIn(float duration)
{
    const float volume = _audioSource->Volume();
    _audioSource->SetVolume(0);
    FadeTo(volume, duration);
}

void AudioWrapper::FadeOut(float duration, std::function<void()> onComplete)
{
    FadeTo(0, duration);
    // Set after FadeTo, which puts a new tween in the place of the one that would have held the
    // callback.
    _fadeTween.OnComplete(*this, std::move(onComplete));
}

void AudioWrapper::FadeTo(float volume, float duration)
{
    _fadeTween.Kill();
    _fadeTween = Tweens::Property<&AudioSource::Volume, &AudioSource::SetVolume>(*_audioSource, volume, duration);
}

void AudioWrapper::SetFollowTarget(SceneObject& target)
{
    FrameLoop::At(FramePoint::Update).Subscribe(*this, [this, followed = Ref(target)] {
        if (followed)
            Object().SetPosition(followed->Position());
    });
}

void RegisterGameAudioComponents()
{
    RegisterComponent<AudioWrapper>();
}

} // namespace Game
