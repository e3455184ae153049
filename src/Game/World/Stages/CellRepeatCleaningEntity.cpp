#include "Game/World/Stages/CellRepeatCleaningEntity.h"

#include "Game/Data/Sections/CellsContent.h"
#include "Game/Services/Features/FeaturesService.h"
#include "Game/World/Stages/UpgradesService.h"

namespace Game {

CellRepeatCleaningEntity::CellRepeatCleaningEntity()
{
    if (_features->IsFeatureEnabled(FeatureType::CellRepeatingCleaning))
        return;
    const auto enableIfDue = [this] {
        const UpgradeCondition& condition = _cellsContent->RepeatCleanUpgradeCondition;
        if (_upgrades->GetStageIndex(condition.ID) >= condition.Level)
            _features->EnableFeature(FeatureType::CellRepeatingCleaning);
    };
    _upgrades->OnUpgraded().Subscribe(*this, [enableIfDue](const std::string&) { enableIfDue(); });
    // It is due already if the features' record was lost.
    enableIfDue();
}

} // namespace Game
