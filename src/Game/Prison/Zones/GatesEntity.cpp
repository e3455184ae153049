#include "Game/Prison/Zones/GatesEntity.h"

namespace Game {

void GatesEntity::Build()
{
    CreateView<GatesView>(_config.TemplateLink, {_config.Position, _config.Rotation});
    CreateStages({.stages = _config.Stages});

    _tooltipZone = Make<InteractionTooltipZoneEntity>(
        _config.InteractionTooltipZone, [this] { _presenter->ShowTooltipDefault(Stages(), _config.Position); },
        [this] { _presenter->CloseTooltip(); });
    _tooltipZone->TooltipTrigger().AddRuleShowOnlyWhenUnlocked(Stages(), false);
}

} // namespace Game
