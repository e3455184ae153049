/*
 * Supplies the base booster with the hammer's keys, run length and popup, and turns its state into
 * a damage factor. The popup offers a free run until the save marks it as used, and a paid one
 * after that.
 */
#include "Game/World/Gear/HammerBoosterService.h"

#include "Game/Data/Sections/ToolsContent.h"
#include "Game/Keys/AdsPlacements.h"
#include "Game/Keys/InventoryItems.h"
#include "Game/ResourceMap/Shared_Sprites/IllustrationHammerX3.h"
#include "Game/ResourceMap/Shared_UI/ToolBoosterPopupCellHammer.h"
#include "Game/Services/Analytics/AnalyticsContextService.h"
#include "Game/Services/Features/FeaturesService.h"
#include "Game/World/Gear/ToolBoosterPopupData.h"
#include "Lumeno/Lumeno.h"

namespace Game {

HammerBoosterService::HammerBoosterService()
    : BaseBoosterService({&ToolSaveData::HammerBoost, AdsPlacements::REWARDED_HAMMER_BOOST,
                          InventoryItems::ToolBoosterForever, "hammer_get"})
{
}

bool HammerBoosterService::IsFeatureEnabled() const
{
    return _content->HammerContent.Booster.Enabled;
}

float HammerBoosterService::DamageScaler() const
{
    // The neutral value is 1, so a product needs no check of its own: with a scaler of 3, damage
    // of 10 becomes 30 during a run and stays 10 outside it.
    return IsBoosterActive() ? _content->HammerContent.Booster.ToolBoosterDamageScaler : 1;
}

void HammerBoosterService::LaunchWhenUnlocked()
{
    // Captures only the service and is copied into the subscription, so it outlives this method.
    const auto tryLaunch = [this] {
        if (_features->IsFeatureEnabled(FeatureType::ToolBooster))
            LaunchService();
    };
    tryLaunch();
    // Hears of every feature and stays subscribed. Tries after the launch change nothing, since
    // LaunchService acts once.
    _features->OnFeatureEnabled().Subscribe(*this, [tryLaunch](FeatureType) { tryLaunch(); });
}

int HammerBoosterService::BoosterDuration() const
{
    return _content->HammerContent.Booster.ToolBoosterActiveTime;
}

ToolBoosterPopupData HammerBoosterService::CreatePopupData(const std::string& source)
{
    // Tracking is a side effect of building the data, so each call counts as one opening.
    Lumeno::trackEvent("hammer_open", source, _analyticsContext->Json());
    return {
        .BoosterUseType = CanUseFreeBooster() ? BoosterUseType::Free : BoosterUseType::RV,
        .GemsPlacement = "hammer",
        .HeaderLocalizedKey = "ui_boost_hammer_title",
        .DescriptionLocalizedKey = "ui_boost_hammer_descr",
        .BannerHeaderLocalizedKey = "ui_damage_offer_banner_title",
        .IllustrationSpriteLink = ResourceMap::Shared_Sprites::IllustrationHammerX3,
        .ToolIconTemplate = ResourceMap::Shared_UI::ToolBoosterPopupCellHammer,
    };
}

} // namespace Game
