#pragma once

#include "Engine/Container/Inject.h"
#include "Engine/Scene/Component.h"
#include "Game/Base/Prelude.h"

#include <boost/describe.hpp>
#include <string>

namespace Engine {
class Animator;
class Collider;
} // namespace Engine

namespace Game {

class IAudioService;

/// Holds a door open, by its animator's bool "IsInteracting", while a character is in the trigger on its object.
/// animators/Door.json does that with the clip "Open".
class AutomaticDoor final : public Component {
private:
    void OnCreated() override;
    bool ReactsTo(const Collider& other) const;
    void SetCount(int count);

    /// Left out: the first on or below its object.
    Ref<Animator> _animator;
    bool _reactToPlayer = true;
    bool _reactToNpc = true;
    /// Empty for none.
    std::string _openSound;
    std::string _closeSound;
    BOOST_DESCRIBE_CLASS(AutomaticDoor, (Component), (), (),
                         (_animator, _reactToPlayer, _reactToNpc, _openSound, _closeSound))

    Inject<IAudioService> _audioService;
    int _interactionsCount = 0;
};

} // namespace Game
