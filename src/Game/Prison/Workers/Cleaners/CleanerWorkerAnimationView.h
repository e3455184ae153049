#pragma once

#include "Engine/Scene/SceneObject.h"
#include "Game/World/Characters/CopyAnimatorState.h"

namespace Game {

/// Speaks to the `Animator` in the skin of a crew's cleaner.
class CleanerWorkerAnimationView final : public Component {
public:
    void BuildView() { _animator = Object().GetComponentInChildren<Animator>(); }
    /// For a skin that replaces another, and goes on in its pose.
    void BuildView(Animator& reference)
    {
        BuildView();
        CopyAnimatorState(reference, *_animator);
    }

    /// In metres a second.
    void SetSpeed(float speed) { _animator->SetFloat(Speed, speed); }
    void SetIsWorking(bool isWorking) { _animator->SetBool(IsWorking, isWorking); }
    void SetIsResting(bool isResting) { _animator->SetBool(IsResting, isResting); }

private:
    static constexpr NameHash Speed{"Speed"};
    static constexpr NameHash IsWorking{"IsWorking"};
    static constexpr NameHash IsResting{"IsResting"};

    BOOST_DESCRIBE_CLASS(CleanerWorkerAnimationView, (Component), (), (), ())

    Ref<Animator> _animator;
};

} // namespace Game
