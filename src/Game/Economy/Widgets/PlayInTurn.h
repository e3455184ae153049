#pragma once

#include "Game/Services/Screens/DynamicElement.h"

namespace Game {

/// Plays the first `DynamicElementsSequence` of that type in each of the objects, one `step` after the other.
void PlayInTurn(BaseDisposable& owner, const std::vector<Ref<SceneObject>>& objects, DynamicSequenceType type,
                float firstDelay, float step);

} // namespace Game
