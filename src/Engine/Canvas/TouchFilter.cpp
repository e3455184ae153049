/*
 * Climbs from an object through its parents to the first running filter that fits, so one that is
 * not running or does not fit hides none above it.
 */
#include "Engine/Canvas/TouchFilter.h"

#include "Engine/Core/Clock.h"
#include "Engine/Scene/SceneObject.h"

namespace Engine {

namespace {

template <class Fits>
TouchFilter* FindAboveOrNull(const SceneObject* object, Fits fits)
{
    for (; object; object = object->Parent())
        if (auto* filter = object->GetComponentOrNull<TouchFilter>(); filter && filter->IsRunning() && fits(*filter))
            return filter;
    return nullptr;
}

} // namespace

TouchFilter* TouchFilter::PassingSlidesOrNull(const SceneObject& object)
{
    return FindAboveOrNull(&object, [](const TouchFilter& filter) { return filter._passesSlides; });
}

bool TouchFilter::SwallowsTouches(const SceneObject& object)
{
    return FindAboveOrNull(&object,
                           [](const TouchFilter& filter) { return Clock::UnscaledTime() < filter._swallowsUntil; });
}

void TouchFilter::SwallowTouches(float seconds)
{
    // A later call replaces the end, so a shorter time can cut a longer one short.
    _swallowsUntil = Clock::UnscaledTime() + seconds;
}

} // namespace Engine
