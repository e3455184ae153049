#pragma once

#include "Game/Data/Map/CellConfig.h"
#include "Game/Data/Values/ClaimType.h"
#include "Game/Prison/Rooms/Cells/CellPlaceEntity.h"
#include "Game/World/Destruction/StageRubble.h"
#include "Game/World/Stages/StagedEntity.h"

namespace Game {

class CleaningSignEntity;
class IAudioService;
class UpgradesService;
class VisualOptionsCreator;
class VisualStageOptionView;
struct CellUpgradeConfig;
struct CellsContent;

/// A cell, with its exit queue and the sign that tells of dirt. Its stages bring beds, or furniture whose look the
/// player chooses between paying for the stage and getting it.
class CellEntity final : public StagedEntity {
public:
    CellEntity(std::string zoneId, const CellConfig& config);

    void Build() override;

    const std::string& ZoneId() const { return _zoneId; }
    const CellConfig& Config() const { return _config; }
    /// The look that was chosen last is a premium one.
    bool IsPremium() const { return _isPremium; }

    /// Of a stage from 1 on. One that the section doesn't list has the first entry.
    const CellUpgradeConfig& GetCellUpgradeConfig(int stageIndex) const;

private:
    Owned<StageEntity> CreateStage(int stageIndex, SceneObject& view) override;
    void CreateCleaningSign();
    void UpdateCellState();

    void LoadStartOptions();
    void HandleUpgradeReady(bool isManualUpgrade);
    void OfferOptions(int stageIndex);
    void ChooseOption(int stageIndex, const std::string& optionId);
    void FinishUpgrade(ClaimType claim);
    VisualStageOptionView& CreateVisualOption(int stageIndex, const std::string& optionId);
    bool IsOptionChosen(int stageIndex) const;
    int NextStageIndex() const;

    Inject<const CellsContent> _cellsContent;
    Inject<UpgradesService> _upgrades;
    Inject<IAudioService> _audio;

    std::string _zoneId;
    const CellConfig& _config;
    StageRubble _rubble;
    CellBoard _placesStates{*this};
    Owned<CleaningSignEntity> _cleaningSign{*this};
    Owned<VisualOptionsCreator> _optionsCreator{*this};
    /// From the offer of the looks until the next stage stands, whoever has brought it.
    bool _isChoicePending = false;
    bool _isPremium = false;
};

} // namespace Game
