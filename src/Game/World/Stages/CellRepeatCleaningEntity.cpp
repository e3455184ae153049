#include "Game/World/Stages/CellRepeatCleaningEntity.h"

#include "Game/Data/Sections/CellsContent.h"
#include "Game/Services/Features/FeaturesService.h"
#include "Game/World/Stages/UpgradesService.h"

namespace Game {

CellRepeatCleaningEntity::CellRepeatCleaningEntity()
{
    if (_features->IsFeatureEnabled(FeatureType::CellRepeatingCleaning))
        return;
    _upgrades->OnUpgraded().Subscribe(*this, [this](const std::string&) {
        const UpgradeCondition& condition = _cellsContent->RepeatCleanUpgradeCondition;
        if (_upgrades->GetStageIndex(condition.ID) >= condition.Level)
            _features->EnableFeature(FeatureType::CellRepeatingCleaning);
    });
}

} // namespace Game
