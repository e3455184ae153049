/*
 * Builds one tween for each of the settings and plays them together as a sequence. `Initialize`
 * has to come first, as it captures the target look; each later run completes the one before it.
 */
#include "Game/Services/Screens/DynamicElement.h"

#include <typeindex>

namespace Game {

void DynamicElement::Initialize()
{
    // A second capture could take a look halfway through an animation for the target.
    if (!_animationTweens.empty())
        return;

    // Comes before the loop, which would otherwise dereference an empty entry.
    CheckRepeatAnimations();
    for (const auto& settings : _animationsSettings)
        _animationTweens.push_back(settings->MakeAnimation(Object()));
}

void DynamicElement::Deinitialize()
{
    _tweensSequence.Complete();
    _animationTweens.clear();
}

void DynamicElement::CheckRepeatAnimations() const
{
    std::set<std::type_index> kinds;
    for (const auto& settings : _animationsSettings) {
        if (!settings)
            throw std::runtime_error(Object().Path() + ": DynamicElement has an empty animation");

        const std::type_info& kind = typeid(*settings);
        // `LocalMoveBy` is counted as `LocalMove`, so having both fails at the second insert, just
        // like having one kind twice.
        if (!kinds.insert(kind == typeid(LocalMoveByTweenSettings) ? typeid(LocalMoveTweenSettings) : kind).second)
            throw std::runtime_error(Object().Path() + ": DynamicElement may have each kind of animation once, and "
                                                       "only one of LocalMove and LocalMoveBy");
    }
}

Tween DynamicElement::Animate(AnimationTargetValueType type)
{
    // In this case `OnSequenceComplete` is not emitted either.
    if (_animationTweens.empty())
        return {};

    _tweensSequence.Complete();
    _tweensSequence = Sequence(*this);
    // Settings and tweens are paired by index, so the two lists must keep the same order.
    for (size_t i = 0; i < _animationTweens.size(); ++i)
        _tweensSequence.Insert(_animationsSettings[i]->_delay, _animationTweens[i]->Animate(type));
    return _tweensSequence.OnComplete(*this, [this] { _onSequenceComplete.Emit(); });
}

void DynamicElement::ForceSetTargetValue(AnimationTargetValueType type)
{
    _tweensSequence.Complete();
    for (const auto& animation : _animationTweens)
        animation->ForceSetTargetValue(type);
}

void DynamicElement::StartAnimationFromStartValue()
{
    // This also completes a running sequence. `Animate` then finds nothing left to complete that
    // could undo the start look.
    ForceSetTargetValue(AnimationTargetValueType::Start);
    Animate(AnimationTargetValueType::Target);
}

} // namespace Game
