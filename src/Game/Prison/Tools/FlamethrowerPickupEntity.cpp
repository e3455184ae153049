/*
 * Places the flamethrower to pick up, unless the player already has one through the feature or a
 * lasting purchase. The first step onto it hides the item and sets a flag that others can read
 * through IsPickedUp.
 */
#include "Game/Prison/Tools/FlamethrowerPickupEntity.h"

#include "Engine/Render/ParticleSystem.h"
#include "Engine/Scene/Template.h"
#include "Game/Data/Map/FlamethrowerPickupConfig.h"
#include "Game/ResourceMap/Expedition_Templates/FlamethrowerPickup.h"
#include "Game/Services/Features/FeaturesService.h"
#include "Game/World/Gear/FlamethrowerBoosterService.h"
#include "Game/World/Player/PlayerTriggerable.h"

namespace Game {

void FlamethrowerPickupView::StopVfx()
{
    _particleSystem->Stop();
    _pivotItem->SetActive(false);
}

FlamethrowerPickupEntity::FlamethrowerPickupEntity(const FlamethrowerPickupConfig& config)
    : MapEntity(TargetType::FlamethrowerPickup, config.ID), _config(config)
{
}

void FlamethrowerPickupEntity::Build()
{
    // Without a view there is no trigger either, so HasView and IsPickedUp both stay false for
    // such a player.
    if (_features->IsFeatureEnabled(FeatureType::Flamethrower) || _booster->IsForeverBoosterPurchased())
        return;

    _view = Instantiate<FlamethrowerPickupView>(*this, ResourceMap::Expedition_Templates::FlamethrowerPickup,
                                                Pose{_config.Position, _config.Rotation});
    auto& trigger = _view->Object().GetComponentInChildren<PlayerTriggerable>();
    trigger.BuildView();
    trigger.IsTriggeredByPlayer().Subscribe(*this, [this](bool isInside) {
        // Leaving stops at the first test and doesn't touch the flag. The exchange gives the old
        // value, so later visits find true and StopVfx runs once.
        if (isInside && !std::exchange(_isPickedUp, true))
            _view->StopVfx();
    });
}

Vector3 FlamethrowerPickupEntity::Position() const
{
    // Taken from the config, so it also answers when no view was made.
    return _config.Position;
}

} // namespace Game
