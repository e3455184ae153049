#pragma once

#include "Engine/Container/Inject.h"
#include "Engine/Scene/SceneObject.h"
#include "Game/Services/Audio/IAudioService.h"

#include <boost/describe.hpp>

namespace Game {

/// Lets the animator on its object play sounds there: {"Call": "HandleAnimationSoundEvent", "Text": "JailOpen"}.
class SoundAnimatorEventListener final : public Component {
public:
    void HandleAnimationSoundEvent(const std::string& soundName)
    {
        _audioService->PlaySound(soundName, Object().Position());
    }

private:
    Inject<IAudioService> _audioService;
    BOOST_DESCRIBE_CLASS(SoundAnimatorEventListener, (Component), (), (), (HandleAnimationSoundEvent))
};

} // namespace Game
