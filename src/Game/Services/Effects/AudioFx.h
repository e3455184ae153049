#pragma once

#include "Engine/Container/Inject.h"
#include "Engine/Core/Owned.h"
#include "Engine/Scene/SceneObject.h"
#include "Game/Services/Audio/IAudioService.h"
#include "Game/Services/Pools/IPoolable.h"

#include <boost/describe.hpp>

namespace Game {

/// The sound of an effect, heard from where that is.
class AudioFx final : public Component, public IPoolable {
public:
    /// Does nothing if it was played and not stopped since.
    void Play()
    {
        if (!_playing)
            _playing = _audioService->PlaySoundDisposable(_sound, Object().Position());
    }
    void Stop() { _playing.Reset(); }

    void OnRelease() override { Stop(); }

private:
    std::string _sound;
    BOOST_DESCRIBE_CLASS(AudioFx, (Component), (), (), (_sound))

    Inject<IAudioService> _audioService;
    Owned<BaseDisposable> _playing{*this};
};

} // namespace Game
