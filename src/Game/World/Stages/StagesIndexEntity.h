#pragma once

#include "Engine/Container/Inject.h"
#include "Game/World/Stages/StagesSetup.h"

#include <string>

namespace Game {

class UpgradesService;
struct UpgradeV2Stage;
struct UpgradesV2Content;

/// How an object leaves its stage.
enum class UpgradeType {
    /// It is at its last.
    None,
    /// It is paid at a pay spot.
    Receiver,
    /// Goods are delivered, and then it takes time to build.
    Key,
};

/// The stage that an object is at. The level says how many it has; the section "UpgradesV2" says what each costs.
class StagesIndexEntity {
public:
    /// Starts at the saved stage, but neither before the initial one nor beyond the last, and saves that.
    StagesIndexEntity(std::string id, StageConfigs stageConfigs, int initialStageIndex);

    const std::string& Id() const { return _id; }
    int CurrentStageIndex() const { return _currentStageIndex; }
    int StageCount() const { return static_cast<int>(_stageConfigs.size()); }
    bool IsLastStage() const { return _currentStageIndex >= StageCount() - 1; }
    Game::UpgradeType UpgradeType() const;

    const BaseStageConfig& StageConfig(int stageIndex) const { return _stageConfigs.at(stageIndex); }
    const BaseStageConfig& CurrentStageConfig() const { return StageConfig(_currentStageIndex); }

    /// What it takes to leave the current stage. Throws if the section doesn't say.
    const UpgradeV2Stage& CurrentStage() const;

    /// In memory only.
    void Set(int stageIndex) { _currentStageIndex = stageIndex; }
    void Save();

    /// Saves the next stage ahead of time, while the object stays at this one.
    void ForceSaveInCaseOfASuddenReboot();

private:
    Inject<UpgradesService> _upgradesService;
    Inject<UpgradesV2Content> _upgradesV2Content;
    std::string _id;
    StageConfigs _stageConfigs;
    int _currentStageIndex = 0;
};

} // namespace Game
