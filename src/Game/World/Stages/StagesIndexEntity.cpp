/*
 * Keeps an object's place in its row of stages, between the stored index, which is read once on
 * construction, and the content that tells how the stage is left.
 */
#include "Game/World/Stages/StagesIndexEntity.h"

#include "Game/Data/Sections/UpgradesV2Content.h"
#include "Game/World/Stages/UpgradesService.h"

namespace Game {

StagesIndexEntity::StagesIndexEntity(std::string id, StageConfigs stageConfigs, int initialStageIndex)
    : _id(std::move(id)), _stageConfigs(std::move(stageConfigs))
{
    if (initialStageIndex < 0 || initialStageIndex >= StageCount())
        throw std::runtime_error(
            fmt::format("'{}' is to start at stage {}, but has {} stages", _id, initialStageIndex, StageCount()));

    // With four stages and an initial one of 1, a saved 0 becomes 1 and a saved 7 becomes 3. The
    // check above keeps the lower bound from passing the upper, as std::clamp requires.
    _currentStageIndex = std::clamp(_upgradesService->GetStageIndex(_id), initialStageIndex, StageCount() - 1);
    Save();
}

UpgradeType StagesIndexEntity::UpgradeType() const
{
    if (IsLastStage())
        return UpgradeType::None;
    return CurrentStage().UpgradeDuration > 0 ? UpgradeType::Key : UpgradeType::Receiver;
}

const UpgradeV2Stage& StagesIndexEntity::CurrentStage() const
{
    return _upgradesV2Content->GetStage(_id, _currentStageIndex);
}

void StagesIndexEntity::Save()
{
    _upgradesService->SetStageIndex(_id, _currentStageIndex);
}

void StagesIndexEntity::ForceSaveInCaseOfASuddenReboot()
{
    _upgradesService->SetStageIndex(_id, _currentStageIndex + 1);
}

} // namespace Game
