/*
 * Counts how far a clip has played, and describes that as a voice for a given pair of ears. `Play`
 * and `SetTime` begin a voice with a new id, which tells an output to start afresh instead of
 * following the old one. `Advance` then moves the time by the pitch, and wraps or stops it at the
 * clip's end.
 */
#include "Engine/Audio/AudioSource.h"

#include "Engine/Audio/Audio.h"
#include "Engine/Scene/SceneObject.h"

#include <algorithm>
#include <cmath>

namespace Engine {
namespace {

constexpr float FullVolumeWithin = 1;

// Nearer sounds move to the middle. Else the warden's own steps would jump from ear to ear.
constexpr float FullPanBeyond = 4;

// Shared by all sources, so no two playings have the same id.
uint64_t lastVoiceId = 0;

float LoudnessAt(float distance, float maxDistance)
{
    // Tested first, so that a maximum of 1 or less can't lead to a division by zero below. With a
    // maximum of 11, a distance of 6 gives (11 - 6) / (11 - 1) = 0.5.
    if (distance >= maxDistance)
        return 0;
    return distance <= FullVolumeWithin ? 1 : (maxDistance - distance) / (maxDistance - FullVolumeWithin);
}

} // namespace

void AudioSource::SetClip(std::shared_ptr<const AudioClip> clip)
{
    Stop();
    _clip = std::move(clip);
}

void AudioSource::SetTime(float seconds)
{
    _time = _clip && seconds > 0 ? std::min(seconds, _clip->Length()) : 0;
    BeginVoice();
}

void AudioSource::Play()
{
    // Only if it plays: `Stop` would also reset a time that was set as the place to begin.
    if (_playing)
        Stop();
    // Not `IsRunning`: a view may well play a sound in its `OnCreated`, when no component of its tree runs yet.
    if (Disposed() || !IsEnabled() || !Object().IsActiveInHierarchy() || !_clip || _clip->Length() <= 0)
        return;

    Audio& audio = Audio::Current();
    _playing = true;
    BeginVoice();
    audio.Add(*this);
}

void AudioSource::Stop()
{
    _playing = false;
    _time = 0;
}

void AudioSource::BeginVoice()
{
    _voiceId = ++lastVoiceId;
    _startTime = Time();
}

void AudioSource::Advance(double seconds)
{
    _time += seconds * UsablePitch();
    if (_time < _clip->Length())
        return;
    // What goes beyond the end is kept, so a loop doesn't drift.
    if (_loop)
        _time = std::fmod(_time, _clip->Length());
    else
        Stop();
}

Voice AudioSource::HeardFrom(const Pose& ears) const
{
    const Vector3 offset = Object().Position() - ears.position;
    const float distance = glm::length(offset);
    const float blend = Clamp01(_spatialBlend);
    const float groupVolume = _group ? _group->Volume() : 1;
    // The pan is the part of the offset that lies to the right, over at least 4 metres: 1 m to the
    // right gives 0.25, 6 m gives 1.
    return {.id = _voiceId,
            .clip = _clip,
            .startTime = _startTime,
            .time = Time(),
            .loop = _loop,
            .pitch = UsablePitch(),
            .gain = Clamp01(_volume) * groupVolume * Lerp(1.f, LoudnessAt(distance, _maxDistance), blend),
            .pan = blend * glm::dot(offset, ears.rotation * Axis::Right) / std::max(distance, FullPanBeyond)};
}

float AudioSource::UsablePitch() const
{
    // Above zero, so that time moves on and a clip reaches its end.
    return std::clamp(_pitch, 0.01f, 4.f);
}

} // namespace Engine
