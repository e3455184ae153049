#pragma once

#include "Engine/Core/Math.h"
#include "Engine/Core/Owned.h"
#include "Game/Base/Prelude.h"

#include <optional>
#include <string_view>

namespace Engine {
class SceneObject;
}

namespace Game {

/// Plays sounds and music by their keys in the section `Audio`. A sound that has no entry there, was played too short a
/// time ago, or is playing too often already, stays silent. Without a position it stands at the world's origin.
class IAudioService {
public:
    virtual void PlaySound(std::string_view key, std::optional<Vector3> position = {}) = 0;

    // These three give a handle, which stops the sound when it ends. It is empty if nothing was played.

    [[nodiscard]] virtual Owned<BaseDisposable> PlaySoundDisposable(std::string_view key,
                                                                    std::optional<Vector3> position = {}) = 0;
    /// Fades in now, and out when the handle ends.
    [[nodiscard]] virtual Owned<BaseDisposable> PlaySoundFadeDisposable(std::string_view key, float fadeDuration,
                                                                        std::optional<Vector3> position = {}) = 0;
    [[nodiscard]] virtual Owned<BaseDisposable> PlaySoundFollowTransformDisposable(std::string_view key,
                                                                                   SceneObject& followTarget) = 0;

    virtual void StopAllSounds(std::string_view key) = 0;
    /// The music plays on.
    virtual void StopAllSounds() = 0;
    virtual bool IsSoundPlaying(std::string_view key) const = 0;

    /// In place of what played before. Throws for a key without an entry.
    virtual void PlayMusic(std::string_view key) = 0;
    virtual void StopMusic() = 0;

protected:
    ~IAudioService() = default;
};

} // namespace Game
