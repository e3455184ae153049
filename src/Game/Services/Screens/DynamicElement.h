#pragma once

#include "Engine/Core/Subject.h"
#include "Game/Services/Screens/TweenSettings.h"

namespace Game {

enum class DynamicSequenceType { None, Show, Hide };
BOOST_DESCRIBE_ENUM(DynamicSequenceType, None, Show, Hide)

/// A moving part of a template. Its target look is the one it has when it is created, so author it as it is shown.
class DynamicElement final : public Component {
public:
    const Subject<>& OnSequenceComplete() const { return _onSequenceComplete; }
    DynamicSequenceType ElementType() const { return _elementType; }

    /// Takes the present look for the target, the first time. Throws if two of its animations would fight.
    void Initialize();
    /// Completes what is still running, and forgets the target look.
    void Deinitialize();

    /// These complete what is still running. Before `Initialize` they do nothing.
    Tween Animate(AnimationTargetValueType type);
    void ForceSetTargetValue(AnimationTargetValueType type);
    void StartAnimationFromStartValue();

private:
    void OnCreated() override { Initialize(); }
    void CheckRepeatAnimations() const;

    std::vector<std::shared_ptr<TweenSettings>> _animationsSettings;
    DynamicSequenceType _elementType = DynamicSequenceType::Show;

    Subject<> _onSequenceComplete{*this};
    /// One for each of the settings.
    std::vector<std::unique_ptr<IAnimationTween>> _animationTweens;
    Sequence _tweensSequence;

    BOOST_DESCRIBE_CLASS(DynamicElement, (Component), (), (), (_animationsSettings, _elementType))
};

} // namespace Game
