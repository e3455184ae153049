/*
 * Runs a cell through its stages: beds, decor, rubble, queues, a cleaning sign and the looks that
 * the player picks. Build sets everything up and brings back the looks that were unlocked earlier.
 * When a stage is ready, HandleUpgradeReady either finishes it or first offers the looks;
 * ChooseOption then shows and unlocks one, and FinishUpgrade completes the stage. The beds write
 * their states to a shared board, from which the cell derives its sign.
 */
#include "Game/Prison/Rooms/Cells/CellEntity.h"

#include "Game/Data/Sections/CellsContent.h"
#include "Game/Data/Values/OptionRwType.h"
#include "Game/Keys/Sounds.h"
#include "Game/Prison/Rooms/CameraViewChangerEntity.h"
#include "Game/Prison/Rooms/Cleaning/CleaningSignEntity.h"
#include "Game/Prison/Rooms/DecorEntity.h"
#include "Game/Prison/Rooms/Queues/QueueEntity.h"
#include "Game/Prison/Rooms/VisualOptionsCreator.h"
#include "Game/Services/Audio/IAudioService.h"
#include "Game/World/Stages/CurrencyReceiverConditionHelper.h"
#include "Game/World/Stages/UpgradesService.h"
#include "Game/World/Stages/VisualStageOptionEntity.h"

namespace Game {

// The config is kept by reference and has to outlive the cell. Nothing is created until Build.
CellEntity::CellEntity(std::string zoneId, const CellConfig& config)
    : StagedEntity(TargetType::Cell, config.ID), _zoneId(std::move(zoneId)), _config(config)
{
}

void CellEntity::Build()
{
    for (const QueueConfig& queue : _config.Queues)
        AddDisposable(Make<QueueEntity>(Id(), queue));
    CreateView<StagedView>(_config.TemplateLink, {_config.Position, _config.Rotation});
    // Before the stages, so that the sign already listens when their beds enter their states on
    // the board.
    CreateCleaningSign();

    auto& conditionHelper = AddDisposable(Make<CurrencyReceiverConditionHelper>(
        Id(), _config.Position, CurrencyReceiverConditionHelper::ObstaclesOf(_config.CellStages),
        [this](const std::string& id) { return _rubble.FindOrNull(id); }));
    CreateStages({.stages = _config.CellStages,
                  .initialStageIndex = _config.InitialStageIndex,
                  .upgradeReady = [this](bool isManualUpgrade) { HandleUpgradeReady(isManualUpgrade); },
                  .currencyReceiverPlace = _config.CurrencyReceiverPlace,
                  .conditionHelper = conditionHelper});
    AddDisposable(Make<CameraViewChangerEntity>(_config.CameraViewChanger));
    // Needs _cellsContent to cover each unlocked look, since every one is rebuilt through
    // GetCellUpgradeConfig.
    LoadStartOptions();

    // The game ended in the second between the choice and the stage, both of which he has paid for.
    if (!Stages().Index().IsLastStage() && IsOptionChosen(NextStageIndex())) {
        // Its spot has just been laid out again, as paid. Left there, it would give away the following stage.
        Stages().DisposeCurrencyReceiver();
        // The look is already unlocked and on show, so only the stage is still to be brought.
        Stages().UpgradeStage(false);
    }
}

const CellUpgradeConfig& CellEntity::GetCellUpgradeConfig(int stageIndex) const
{
    const std::vector<CellUpgradeConfig>& levels = _cellsContent->PayByLevel;
    if (stageIndex < 1 || levels.empty())
        throw std::out_of_range("Cells.PayByLevel has no entry for stage " + std::to_string(stageIndex) + " of '" +
                                Id() + "'");
    // Stage 1 has entry 0. With three entries, stage 3 gets the third, and stage 4 falls back to
    // the first.
    return stageIndex <= std::ssize(levels) ? levels[stageIndex - 1] : levels.front();
}

Owned<StageEntity> CellEntity::CreateStage(int stageIndex, SceneObject& view)
{
    // Closes the choice whichever way the stage came, so that a claim arriving later is ignored by
    // FinishUpgrade.
    _isChoicePending = false;
    const CellStageConfig& config = _config.CellStages.at(stageIndex);
    auto stage = Make<StageEntity>(view);
    // The beds belong to the stage and go with it, while the board they write to belongs to the
    // cell. Each bed gets a pointer into the config, not a copy.
    for (const CellPlaceConfig& place : config.CellPlaces)
        stage->AddDisposable(Make<CellPlaceEntity>(CellPlaceInfo{&place, _zoneId, Id(), stageIndex}, _placesStates));
    _rubble.Spawn(config.DestructibleObjectConfigs);
    for (const DecorConfig& decor : config.NestedItems)
        stage->AddDisposable(Make<DecorEntity>(decor)).Initialize();
    return stage;
}

void CellEntity::CreateCleaningSign()
{
    _cleaningSign = Make<CleaningSignEntity>(_config.CleaningSignConfig);
    // Covers beds that come and go; the replace event below covers a bed that changes its state
    // under the same id.
    _placesStates.OnCountChanged().Subscribe(*this, [this](int) { UpdateCellState(); });
    _placesStates.OnReplace().Subscribe(*this, [this](const auto&...) { UpdateCellState(); });
    UpdateCellState();
}

void CellEntity::UpdateCellState()
{
    // One dirty bed is enough. An empty board gives false, so the sign starts switched off.
    _cleaningSign->SetActive(std::any_of(_placesStates.begin(), _placesStates.end(), [](const auto& place) {
        return place.second == CellPlaceStateType::CleaningRequired;
    }));
}

void CellEntity::LoadStartOptions()
{
    // Goes through all stages, not just those reached, so a look chosen for a stage that never
    // arrived is restored too. If several are unlocked, the last one in config order decides
    // _isPremium.
    for (int stageIndex = 0; stageIndex < std::ssize(_config.CellStages); ++stageIndex) {
        const std::vector<VisualStageOptionConfig>& options = _config.CellStages[stageIndex].OptionConfigs;
        for (size_t index = 0; index < options.size(); ++index) {
            if (!_upgrades->IsOptionUnlocked(options[index].ID))
                continue;
            // An unlocked look on stage 0 would throw here, as the pay levels begin with stage 1.
            CreateVisualOption(stageIndex, options[index].ID);
            _isPremium = OptionRwTypeResolver::Resolve(index, options.size()) == OptionRwType::Premium;
        }
    }
}

void CellEntity::HandleUpgradeReady(bool isManualUpgrade)
{
    const int next = NextStageIndex();
    // A stage without looks, or with one already unlocked, has nothing to ask and is finished at
    // once. Otherwise it waits for the claim. The checked access throws if there is no next stage.
    if (_config.CellStages.at(next).OptionConfigs.empty() || IsOptionChosen(next))
        Stages().FinishUpgrade(isManualUpgrade);
    else
        OfferOptions(next);
}

void CellEntity::OfferOptions(int stageIndex)
{
    // Set before the creator exists, so that its claim callback finds the choice open.
    _isChoicePending = true;
    _optionsCreator = Make<VisualOptionsCreator>(
        [this, stageIndex](const std::string& optionId) { ChooseOption(stageIndex, optionId); },
        [this](ClaimType claim) { FinishUpgrade(claim); }, _config.CellStages[stageIndex],
        GetCellUpgradeConfig(stageIndex));
}

void CellEntity::ChooseOption(int stageIndex, const std::string& optionId)
{
    // Creating the look comes before unlocking it: if its data is missing and this throws, the
    // option isn't recorded as chosen.
    VisualStageOptionView& view = CreateVisualOption(stageIndex, optionId);
    view.ShowPlaceEffect();
    _audio->PlaySound(Sounds::CellOptionSpawned, view.Object().Position());
    _upgrades->UnlockOption(optionId);
}

void CellEntity::FinishUpgrade(ClaimType claim)
{
    // Without this, a claim that comes after the stage was brought some other way would finish one
    // more.
    if (!_isChoicePending)
        return;
    _isPremium = claim == ClaimType::Rv;
    Stages().FinishUpgrade(true);
}

VisualStageOptionView& CellEntity::CreateVisualOption(int stageIndex, const std::string& optionId)
{
    const CellStageConfig& stage = _config.CellStages[stageIndex];
    const CellUpgradeOptionConfig& option = GetOptionData(stage, GetCellUpgradeConfig(stageIndex), optionId);
    // Owned by the cell rather than by a stage, so the look stays when the stage changes.
    return AddDisposable(Make<VisualStageOptionEntity>(stage.OptionObjectTransform, option)).View();
}

bool CellEntity::IsOptionChosen(int stageIndex) const
{
    // The index isn't checked here. Build asks IsLastStage first, and HandleUpgradeReady has
    // already used a checked access.
    return std::ranges::any_of(_config.CellStages[stageIndex].OptionConfigs,
                               [this](const auto& option) { return _upgrades->IsOptionUnlocked(option.ID); });
}

int CellEntity::NextStageIndex() const
{
    return Stages().Index().CurrentStageIndex() + 1;
}

} // namespace Game
