#pragma once

#include "Engine/Audio/AudioMixer.h"
#include "Engine/Audio/IAudioOutput.h"
#include "Engine/Core/Math.h"
#include "Engine/Scene/Component.h"

#include <boost/describe.hpp>

namespace Engine {

/// Plays a clip at its object's place. It plays in real time, whatever the time scale, and just as long when it is
/// muted, far away, or there is no sound device. Disabling it stops it.
class AudioSource final : public Component {
public:
    const std::shared_ptr<const AudioClip>& Clip() const { return _clip; }
    /// Stops the clip before.
    void SetClip(std::shared_ptr<const AudioClip> clip);
    void SetClip(std::string_view path) { SetClip(AudioClip::Load(path)); }

    /// Null for none.
    const AudioGroup* Group() const { return _group.Get(); }
    void SetGroup(const AudioGroup& group) { _group = group; }

    /// From 0 to 1. To fade, tween it.
    float Volume() const { return _volume; }
    void SetVolume(float volume) { _volume = volume; }

    /// 2 is twice as fast, and an octave higher.
    void SetPitch(float pitch) { _pitch = pitch; }

    void SetLoop(bool loop) { _loop = loop; }

    /// At 0 it sounds the same everywhere. At 1 it comes from its side, and fades evenly with the distance from the
    /// listener, to silence at `_maxDistance`. A stereo clip only fades.
    void SetSpatialBlend(float blend) { _spatialBlend = blend; }
    void SetMaxDistance(float metres) { _maxDistance = metres; }

    /// Seconds into the clip. Set before `Play`, it is where that begins.
    float Time() const { return static_cast<float>(_time); }
    void SetTime(float seconds);

    /// Begins anew if it is playing. Does nothing while it is disabled, or without a clip of some length.
    void Play();
    /// And goes back to the beginning.
    void Stop();

    /// From `Play` until the frame in which the clip is over. A pause does not end it.
    bool IsPlaying() const { return _playing; }

private:
    friend class Audio;

    void OnDisabled() override { Stop(); }

    void BeginVoice();
    void Advance(double seconds);
    Voice HeardFrom(const Pose& ears) const;
    float UsablePitch() const;

    std::shared_ptr<const AudioClip> _clip;
    float _volume = 1;
    float _pitch = 1;
    bool _loop = false;
    float _spatialBlend = 0;
    float _maxDistance = 12.5f;

    Ref<const AudioGroup> _group;
    bool _playing = false;
    uint64_t _voiceId = 0;
    float _startTime = 0;
    double _time = 0;

    BOOST_DESCRIBE_CLASS(AudioSource, (Component), (), (), (_clip, _volume, _pitch, _loop, _spatialBlend, _maxDistance))
};

} // namespace Engine
