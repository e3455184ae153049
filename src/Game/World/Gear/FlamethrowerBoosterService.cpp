/*
 * Supplies the base booster with what is particular to the flamethrower: its keys, run length and
 * popup. The launch needs both the flamethrower's feature and the booster's own.
 */
#include "Game/World/Gear/FlamethrowerBoosterService.h"

#include "Game/Data/Sections/ToolsContent.h"
#include "Game/Keys/AdsPlacements.h"
#include "Game/Keys/InventoryItems.h"
#include "Game/ResourceMap/Shared_Sprites/IllustrationFlamethrowerBooster.h"
#include "Game/ResourceMap/Shared_UI/ToolBoosterPopupCellFlamethrower.h"
#include "Game/Services/Features/FeaturesService.h"
#include "Game/World/Gear/ToolBoosterPopupData.h"

namespace Game {

// The keys are matched by position. Three of them are string views, so a swapped pair would still
// compile.
FlamethrowerBoosterService::FlamethrowerBoosterService()
    : BaseBoosterService({&ToolSaveData::FlamethrowerBoost, AdsPlacements::REWARDED_UNLIMITED_FLAME_THROWER,
                          InventoryItems::FlamethrowerBoosterForever, "flamethrower_get"})
{
}

bool FlamethrowerBoosterService::IsFeatureEnabled() const
{
    return _content->FlamethrowerContent.Booster.Enabled;
}

void FlamethrowerBoosterService::LaunchWhenUnlocked()
{
    // This try serves a player who already has both features; the subscription below serves one
    // who gets the booster's feature later.
    TryLaunchService();
    _features->OnFeatureEnabled().SubscribeOnce(
        *this, [](FeatureType feature) { return feature == FeatureType::FlamethrowerBooster; },
        [this](FeatureType) { TryLaunchService(); });
}

void FlamethrowerBoosterService::TryLaunchService()
{
    if (_features->IsFeatureEnabled(FeatureType::Flamethrower) &&
        _features->IsFeatureEnabled(FeatureType::FlamethrowerBooster))
        LaunchService();
}

int FlamethrowerBoosterService::BoosterDuration() const
{
    return _content->FlamethrowerContent.Booster.ActiveTime;
}

ToolBoosterPopupData FlamethrowerBoosterService::CreatePopupData(const std::string&)
{
    // The use type is RV whatever the save says, so the flamethrower has no free run. Fields not
    // named here, such as GemCost and BoosterDuration, still hold their defaults on return. The
    // initializers must keep the order of the struct's fields.
    return {
        .BoosterUseType = BoosterUseType::RV,
        .GemsPlacement = "flamethrower",
        .HeaderLocalizedKey = "ui_booster_flamethrower_title",
        .DescriptionLocalizedKey = "ui_booster_flamethrower_descr",
        .BannerHeaderLocalizedKey = "ui_booster_flamethrower_banner_title",
        .IllustrationSpriteLink = ResourceMap::Shared_Sprites::IllustrationFlamethrowerBooster,
        .ToolIconTemplate = ResourceMap::Shared_UI::ToolBoosterPopupCellFlamethrower,
    };
}

} // namespace Game
