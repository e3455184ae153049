#include "Game/Economy/Widgets/PlayInTurn.h"

#include "Engine/Scene/SceneObject.h"
#include "Game/Services/Screens/DynamicElementsSequence.h"

namespace Game {

void PlayInTurn(BaseDisposable& owner, const std::vector<Ref<SceneObject>>& objects, DynamicSequenceType type,
                float firstDelay, float step)
{
    const Sequence all(owner);
    float delay = firstDelay;
    for (const Ref<SceneObject>& object : objects) {
        const auto sequences = object->GetComponentsInChildren<DynamicElementsSequence>();
        const auto own = std::ranges::find(sequences, type, &DynamicElementsSequence::SequenceType);
        if (own != sequences.end()) {
            (*own)->RunSequence();
            all.Insert(delay, (*own)->AnimationSequence());
        }
        delay += step;
    }
}

} // namespace Game
