#pragma once

#include "Game/Services/Screens/DynamicElement.h"

namespace Game {

struct DynamicElementDelay {
    Ref<DynamicElement> animationTween;
    float delay = 0;
};
BOOST_DESCRIBE_STRUCT(DynamicElementDelay, (), (animationTween, delay))

/// Plays several `DynamicElement`s side by side, each after its delay: those that it lists, or without a list all of
/// its kind at and below its object. In a debug build the key P plays it again.
class DynamicElementsSequence final : public Component {
public:
    const Subject<>& OnAnimationComplete() const { return _onAnimationComplete; }
    DynamicSequenceType SequenceType() const { return _sequenceType; }

    const Sequence& AnimationSequence() const { return _animationSequence; }
    bool IsAnimating() const { return _animationSequence.IsPlaying(); }

    /// From the opposite look. A run that is still playing is completed first. Without elements it is complete
    /// inside the call.
    void RunSequence(AnimationTargetValueType targetValueType = AnimationTargetValueType::Target);
    void CompleteSequence() { _animationSequence.Complete(); }

private:
    void OnCreated() override;
    void OnDestroyed() override;
    void ListElementsBelow();

    float _commonDelay = 0;
    std::vector<DynamicElementDelay> _dynamicElementDelays;
    DynamicSequenceType _sequenceType = DynamicSequenceType::Show;

    Subject<> _onAnimationComplete{*this};
    Sequence _animationSequence;

    BOOST_DESCRIBE_CLASS(DynamicElementsSequence, (Component), (), (),
                         (_commonDelay, _dynamicElementDelays, _sequenceType))
};

} // namespace Game
