/*
 * Sets up the entrance gates with their stages and a zone that opens and closes the upgrade
 * tooltip. Build has to run before KeyUpgradeTooltipTrigger is used, since it creates the zone
 * behind it.
 */
#include "Game/Prison/Zones/GatesEntity.h"

#include "Game/Data/Sections/UpgradesV2Content.h"
#include "Game/ResourceMap/Shared_UI/KeyUpgradeTooltipBelow.h"
#include "Game/World/Stages/KeyUpgradeTooltipData.h"

namespace Game {

void GatesEntity::Build()
{
    CreateView<GatesView>(_config.TemplateLink, {_config.Position, _config.Rotation});
    CreateStages({.stages = _config.Stages});

    _tooltipZone = Make<InteractionTooltipZoneEntity>(
        _config.InteractionTooltipZone, [this] { ShowTooltip(); }, [this] { _presenter->CloseTooltip(); });
    // Needs the stages, so it comes after CreateStages.
    _tooltipZone->TooltipTrigger().AddRuleShowOnlyWhenUnlocked(Stages(), false);
}

/// The warden sees it from the north, where the usual tooltip would cover him.
void GatesEntity::ShowTooltip()
{
    // Read anew at each showing, so title and icon follow the stage the gates are at.
    const UpgradeV2Stage& stage = Stages().Index().CurrentStage();
    _presenter->ShowTooltip(Stages().KeyUpgrade(),
                            {ResourceMap::Shared_UI::KeyUpgradeTooltipBelow, stage.Title, stage.IconLink},
                            _config.Position);
}

} // namespace Game
