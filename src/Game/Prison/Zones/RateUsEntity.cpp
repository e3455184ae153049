/*
 * Asks for a rating after an upgrade, provided the object named in the content's condition has
 * reached the required stage. The upgraded id is ignored, so an upgrade of another object can
 * prompt it too: with a level of 2, stage index 1 stays silent, while 2 and 3 both ask.
 */
#include "Game/Prison/Zones/RateUsEntity.h"

#include "Game/Data/Sections/GeneralContent.h"
#include "Game/World/Stages/UpgradesService.h"
#include "Lumeno/Lumeno.h"

namespace Game {

RateUsEntity::RateUsEntity()
{
    _upgradesService->OnUpgraded().Subscribe(*this, [this](const std::string&) { OnUpgrade(); });
}

void RateUsEntity::OnUpgrade()
{
    const UpgradeCondition& condition = _generalContent->RateUsShowCondition;
    if (_upgradesService->GetStageIndex(condition.ID) >= condition.Level)
        Lumeno::showRateAppPopup();
}

} // namespace Game
