#pragma once

#include "Engine/Core/BaseDisposable.h"

#include <map>
#include <string>

namespace Engine {

/// A volume that many sources share. Its mixer sets it.
class AudioGroup final : public BaseDisposable {
public:
    float Volume() const { return _volume; }

private:
    friend class AudioMixer;

    float _volume = 1;
    float _target = 1;
};

/// Groups, and snapshots of their volumes to move between. It comes from `Audio::Mixer`, out of a file like this, in
/// which every snapshot names every group:
///
///     {"StartSnapshot": "default", "Snapshots": {"default": {"Master": 1}, "mute": {"Master": 0}}}
class AudioMixer final : public BaseDisposable {
public:
    explicit AudioMixer(std::string path);

    /// Throws for a name that the file does not have, as `TransitionTo` does.
    const AudioGroup& GetGroup(const std::string& name) const;

    /// Moves evenly from the volumes of this moment, whatever the time scale; in no time, at once.
    void TransitionTo(const std::string& snapshot, float seconds);

private:
    friend class Audio;

    void Advance(float seconds);

    std::string _path;
    std::map<std::string, std::map<std::string, float>> _snapshots;
    std::map<std::string, AudioGroup*> _groups;
    float _secondsLeft = 0;
};

} // namespace Engine
