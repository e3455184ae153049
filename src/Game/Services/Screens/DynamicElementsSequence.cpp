/*
 * Runs a group of `DynamicElement`s as one sequence, each after its own delay, and reports when
 * all are done. The elements come from the template's list or, if that is empty, from the objects
 * below. They are initialized on creation, before `RunSequence` can animate them.
 */
#include "Game/Services/Screens/DynamicElementsSequence.h"

#include "Engine/Input/Input.h"

namespace Game {

void DynamicElementsSequence::OnCreated()
{
    if (_dynamicElementDelays.empty())
        ListElementsBelow();
    // Does nothing for an element that has already captured its look.
    for (const auto& entry : _dynamicElementDelays)
        entry.animationTween->Initialize();

#ifndef NDEBUG
    // In debug builds, P starts a running sequence over.
    Input::Current().OnKey().Subscribe(*this, [this](Key key) {
        if (key == Key{'P'} && IsRunning())
            RunSequence();
    });
#endif
}

// Elements that outlive it are not left halfway.
void DynamicElementsSequence::OnDestroyed()
{
    for (const auto& entry : _dynamicElementDelays)
        if (entry.animationTween)
            entry.animationTween->Deinitialize();
}

void DynamicElementsSequence::ListElementsBelow()
{
    // Inactive ones count too, but only those whose type matches this sequence.
    for (DynamicElement* element : Object().GetComponentsInChildren<DynamicElement>(Search::IncludeInactive))
        if (element->ElementType() == _sequenceType)
            _dynamicElementDelays.push_back({element});
}

void DynamicElementsSequence::RunSequence(AnimationTargetValueType targetValueType)
{
    using enum AnimationTargetValueType;

    CompleteSequence();
    // With nothing to wait for, completion is reported at once, before this call returns.
    if (_dynamicElementDelays.empty()) {
        _onAnimationComplete.Emit();
        return;
    }

    _animationSequence = Sequence(*this);
    for (const auto& [element, delay] : _dynamicElementDelays) {
        if (!element)
            continue;
        // Puts the element at the opposite end first, so that it already has the right look while
        // it waits for its delay.
        element->ForceSetTargetValue(targetValueType == Target ? Start : Target);
        // Delays add up: 0.2 s here and a common 0.5 s start the element at 0.7 s, and the delays
        // of its animations come on top.
        _animationSequence.Insert(delay + _commonDelay, element->Animate(targetValueType));
    }
    _animationSequence.OnComplete(*this, [this] { _onAnimationComplete.Emit(); });
}

} // namespace Game
