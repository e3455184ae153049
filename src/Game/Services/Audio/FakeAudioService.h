/*
 * Takes the calls of the audio service without making a sound: the key of each requested sound
 * goes into a list, and that of the music into a string. The variants with a handle all end in
 * PlaySound, so a sound is noted once, whichever way it was asked for.
 */
#pragma once

#include "Game/Services/Audio/IAudioService.h"

#include <string>
#include <vector>

namespace Game {

/// Only notes what it is asked to play.
class FakeAudioService final : public BaseDisposable, public IAudioService {
public:
    void PlaySound(std::string_view key, std::optional<Vector3> = {}) override { played.emplace_back(key); }

    Owned<BaseDisposable> PlaySoundDisposable(std::string_view key, std::optional<Vector3> = {}) override
    {
        PlaySound(key);
        return Make<BaseDisposable>();
    }
    Owned<BaseDisposable> PlaySoundFadeDisposable(std::string_view key, float, std::optional<Vector3> = {}) override
    {
        return PlaySoundDisposable(key);
    }
    Owned<BaseDisposable> PlaySoundFollowTransformDisposable(std::string_view key, SceneObject&) override
    {
        return PlaySoundDisposable(key);
    }

    void StopAllSounds(std::string_view) override {}
    void StopAllSounds() override {}
    // Code that waits for a sound to end goes on at its first check.
    bool IsSoundPlaying(std::string_view) const override { return false; }
    void PlayMusic(std::string_view key) override { music = key; }
    void StopMusic() override { music.clear(); }

    std::vector<std::string> played;
    std::string music;
};

} // namespace Game
