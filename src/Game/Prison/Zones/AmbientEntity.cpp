/*
 * Plays one looping presence of a sound for a group of trigger boxes. The constructor creates a
 * trigger per configured box, and their enter and exit events meet in HandleTrigger, which counts
 * the boxes the player is in.
 */
#include "Game/Prison/Zones/AmbientEntity.h"

#include "Engine/Scene/Template.h"
#include "Game/Data/Map/AmbientConfig.h"
#include "Game/ResourceMap/Shared_Templates/AmbientTrigger.h"
#include "Game/Services/Audio/IAudioService.h"
#include "Game/World/Player/PlayerTriggerable.h"

namespace Game {

namespace {

constexpr float FadeSeconds = 1;

} // namespace

AmbientEntity::AmbientEntity(const AmbientConfig& config) : _sound(config.Sound)
{
    for (const AmbientTriggerData& box : config.Triggers) {
        const auto trigger = Instantiate<PlayerTriggerable>(*this, ResourceMap::Shared_Templates::AmbientTrigger,
                                                            Pose{box.Position, box.Rotation});
        trigger->Object().SetName("Ambient_" + _sound + "_Trigger");
        trigger->BuildView(box.BoxSize, box.BoxCenter);
        trigger->IsTriggeredByPlayer().Subscribe(*this, [this](bool hasEntered) { HandleTrigger(hasEntered); });
    }
}

// Boxes may overlap, hence a count and not a flag. Entering A gives 1 and starts the sound,
// entering B gives 2 and leaves it playing, leaving A gives 1, and leaving B gives 0, which drops
// the handle.
void AmbientEntity::HandleTrigger(bool hasEntered)
{
    _triggersCount += hasEntered ? 1 : -1;
    if (_triggersCount <= 0)
        _playing.Reset();
    else if (!_playing)
        _playing = _audioService->PlaySoundFadeDisposable(_sound, FadeSeconds);
}

} // namespace Game
