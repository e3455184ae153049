/*
 * Opens and closes a door by counting the characters inside its triggers. OnCreated subscribes to
 * the colliders on the door's object, ReactsTo filters who counts, and SetCount turns changes of
 * the count into animation and sound.
 */
#include "Game/Prison/Zones/AutomaticDoor.h"

#include "Engine/Animation/Animator.h"
#include "Engine/Physics/Collider.h"
#include "Engine/Scene/SceneObject.h"
#include "Game/Services/Audio/IAudioService.h"
#include "Game/World/Player/IActionPointDetector.h"

namespace Game {

void AutomaticDoor::OnCreated()
{
    if (!_animator)
        _animator = Object().GetComponentInChildren<Animator>(Search::IncludeInactive);

    for (const Collider* collider : Object().GetComponents<Collider>()) {
        collider->OnTriggerEnter.Subscribe(*this, [this](const Collider& other) {
            if (ReactsTo(other))
                SetCount(_interactionsCount + 1);
        });
        collider->OnTriggerExit.Subscribe(*this, [this](const Collider& other) {
            // The check for a positive count keeps an exit without a counted entry from pushing it
            // below zero.
            if (ReactsTo(other) && _interactionsCount > 0)
                SetCount(_interactionsCount - 1);
        });
    }
}

// A collider without a detector on its own object is ignored, so props don't open the door.
bool AutomaticDoor::ReactsTo(const Collider& other) const
{
    const auto* detector = other.Object().GetComponentOrNull<IActionPointDetector>();
    return detector && (detector->IsPlayer() ? _reactToPlayer : _reactToNpc);
}

// Acts just on the step between zero and more. Going from 1 to 2 changes nothing visible; going
// from 1 to 0 closes the door. The count is stored before the early return, so it stays current
// even then.
void AutomaticDoor::SetCount(int count)
{
    const bool wasOpen = std::exchange(_interactionsCount, count) > 0;
    const bool isOpen = count > 0;

    // A door that is being taken away loses everybody, and need not be heard closing.
    if (isOpen == wasOpen || !IsRunning())
        return;

    _animator->SetBool("IsInteracting", isOpen);
    if (const std::string& sound = isOpen ? _openSound : _closeSound; !sound.empty())
        _audioService->PlaySound(sound, Object().Position());
}

} // namespace Game
