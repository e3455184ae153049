#pragma once

#include "Engine/Core/Ref.h"
#include "Engine/Core/System.h"

#include <vector>

namespace Engine {

class TweenNode;

/// Moves all tweens on, at `FramePoint::Tweens`, in the order in which they were made.
class TweenSystem final : public System<TweenSystem> {
public:
    TweenSystem();

    /// The tweens of that owner that are in no sequence.
    std::vector<Ref<TweenNode>> TweensOf(const BaseDisposable& owner) const;

private:
    friend class TweenNode;

    void Step();
    void OnDispose() override;

    /// Those that have ended, or were put into a sequence, leave at the next step.
    std::vector<Ref<TweenNode>> _playing;
    Link _waitingForKilled;
};

} // namespace Engine
