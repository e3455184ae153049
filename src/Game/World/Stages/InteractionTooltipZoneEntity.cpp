#include "Game/World/Stages/InteractionTooltipZoneEntity.h"

#include "Engine/Scene/Template.h"
#include "Game/Data/Map/InteractionTooltipZoneConfig.h"
#include "Game/World/Player/PlayerTriggerable.h"

namespace Game {

void InteractionTooltipZoneView::BuildView(float radius, Vector3 center)
{
    _playerTriggerable->BuildView(radius, center);
}

InteractionTooltipZoneEntity::InteractionTooltipZoneEntity(const InteractionTooltipZoneConfig& config,
                                                           std::function<void()> showTooltip,
                                                           std::function<void()> hideTooltip)
{
    if (Approximately(config.Position, Vector3(0)))
        return;

    _view = Instantiate<InteractionTooltipZoneView>(*this, config.Template, Pose{config.Position, config.Rotation});
    _view->BuildView(config.Radius, config.Center);
    _tooltipTrigger->Initialize(_view->Triggerable(), std::move(showTooltip), std::move(hideTooltip));
    _tooltipTrigger->OnInteractionZoneRuleSatisfiedChanged().Subscribe(*this, [this](bool hold) { SetActive(hold); });
}

void InteractionTooltipZoneEntity::SetActive(bool active)
{
    if (_view)
        _view->Object().SetActive(active);
}

} // namespace Game
