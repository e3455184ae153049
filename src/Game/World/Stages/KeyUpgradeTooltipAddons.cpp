#include "Game/World/Stages/KeyUpgradeTooltipAddons.h"

#include "Engine/Canvas/Button.h"
#include "Engine/Core/Log.h"
#include "Engine/Scene/Template.h"
#include "Game/Data/Map/ZoneConfig.h"
#include "Game/Data/Sections/CameraContent.h"
#include "Game/Data/Sections/InventoryContent.h"
#include "Game/Data/Sections/UpgradesV2Content.h"
#include "Game/Economy/Widgets/RewardItemCell.h"
#include "Game/World/Camera/LevelCameraService.h"
#include "Game/World/Levels/ConfigSearchService.h"
#include "Lumeno/Lumeno.h"
#include "Toolkit/HalvexTools/IntExtends.h"
#include "Toolkit/PendraAnimations/PendraAnimator.h"

namespace Game {

namespace {

constexpr std::string_view FINISH_ANIMATION_NAME = "Finish";
constexpr std::string_view ACTIVATE_LOCK_ANIMATION_NAME = "ActivateLock";

VisualStageStateType StateOfStage(int index, int currentIndex, bool locked)
{
    if (index == currentIndex)
        return locked ? VisualStageStateType::Locked : VisualStageStateType::UnLocked;
    return index < currentIndex ? VisualStageStateType::Finished : VisualStageStateType::Passive;
}

} // namespace

void KeyUpgradeTooltipToolAddonView::BuildView(const KeyUpgradeTooltipToolAddonData& data)
{
    _mainLevelText->SetParameters({data.Level});
    _mainDamageBeforeText->SetText(std::to_string(data.DamageOld));
    _mainDamageAfterText->SetText(std::to_string(data.DamageNew));
}

void VisualStage::BuildView(const AssetLink<Sprite>& icon, int number, VisualStageStateType state)
{
    for (const Ref<Image>& image : _icons)
        image->SetSprite(icon.Path());
    for (const Ref<LocalizedText>& text : _levelTexts)
        text->SetParameters({number});
    SetState(state);
}

Sequence VisualStage::BuildFinishSequence()
{
    SetState(VisualStageStateType::Finished);
    return _animator->BuildSequence(*this, FINISH_ANIMATION_NAME);
}

Sequence VisualStage::BuildLockActivationSequence()
{
    SetState(VisualStageStateType::Locked);
    return _animator->BuildSequence(*this, ACTIVATE_LOCK_ANIMATION_NAME);
}

void VisualStage::SetState(VisualStageStateType state)
{
    _passiveState->SetActive(state == VisualStageStateType::Passive);
    _lockedState->SetActive(state == VisualStageStateType::Locked);
    _unLockedState->SetActive(state == VisualStageStateType::UnLocked);
    _finishedState->SetActive(state == VisualStageStateType::Finished);
}

void KeyUpgradeTooltipCarAddonView::BuildView(const KeyUpgradeTooltipCarAddonData& data, bool locked)
{
    _findIcon->OnClick().Subscribe(*this, [this] { HandleFindClicked(); });
    SetupVisualStages(data.Building, data.CurrentStageIndex, locked);
    SetupCondition(data);
}

void KeyUpgradeTooltipCarAddonView::AnimateUpgradeCompleted(const KeyUpgradeTooltipCarAddonData& newData,
                                                            std::function<void()> onComplete)
{
    BuildStagesSequence(newData.CurrentStageIndex - 1, true)
        .OnComplete(*this, [this, newData] { SetupCondition(newData); })
        .OnComplete(*this, std::move(onComplete));
}

void KeyUpgradeTooltipCarAddonView::AnimateLastUpgradeCompleted(int finishedStageIndex,
                                                                std::function<void()> onComplete)
{
    BuildStagesSequence(finishedStageIndex, false).OnComplete(*this, std::move(onComplete));
}

void KeyUpgradeTooltipCarAddonView::SetupVisualStages(const UpgradeV2Building& building, int currentIndex, bool locked)
{
    for (const VisualStagesRoot& root : _visualStagesRoots) {
        for (int index = 0; index < std::ssize(root.VisualStages); ++index) {
            VisualStage& view = *root.VisualStages[index];
            const auto stage = building.Stages.find(index);
            view.Object().SetActive(stage != building.Stages.end());
            if (stage != building.Stages.end())
                view.BuildView(stage->second.IconLink, index + 1, StateOfStage(index, currentIndex, locked));
        }
    }
}

void KeyUpgradeTooltipCarAddonView::SetupCondition(const KeyUpgradeTooltipCarAddonData& data)
{
    const UpgradeCondition& condition = data.UpgradeCondition;
    const bool needsStage = condition.UpgradeType == UpgradeCondition::Type::Stage;
    const bool needsLevel = condition.UpgradeType == UpgradeCondition::Type::PrisonLevel;
    _findIcon->SetInteractable(needsStage);
    _searchIcon->SetActive(needsStage);
    _mainStageText->Object().SetActive(needsStage);
    _mainLevelText->Object().SetActive(needsLevel);
    _findTargetEntityId = condition.ID;

    if (needsStage)
        _mainStageText->SetParameters({Lumeno::getLocalizedString(data.NeededStageName), condition.Level});
    else if (needsLevel)
        _mainLevelText->SetParameters({condition.Level});
    else
        Log::Error("The TooltipCondition of a car's stage {} must be of the type Stage or PrisonLevel",
                   data.CurrentStageIndex);
}

void KeyUpgradeTooltipCarAddonView::HandleFindClicked()
{
    const auto& places = _configs->ConfigCache().ResultById;
    const auto place = places.find(_findTargetEntityId);
    if (place == places.end())
        throw std::runtime_error("A car's TooltipCondition names '" + _findTargetEntityId + "', which the level lacks");
    _camera->Focus(FocusCameraCommand(place->second.Position, _cameraContent->FindFocusDuration));
}

Sequence KeyUpgradeTooltipCarAddonView::BuildStagesSequence(int finishedIndex, bool hasNext)
{
    const Sequence sequence(*this);
    for (const VisualStagesRoot& root : _visualStagesRoots) {
        sequence.Insert(0, root.VisualStages.at(finishedIndex)->BuildFinishSequence());
        if (hasNext)
            sequence.Insert(NEXT_STAGE_ACTIVATION_DELAY,
                            root.VisualStages.at(finishedIndex + 1)->BuildLockActivationSequence());
    }
    return sequence;
}

void KeyUpgradeTooltipAirdropAddonView::UpdateData(const KeyUpgradeTooltipAirdropAddonData& data)
{
    CreatePossibleRewards(data.PossibleRewards);
    if (data.FinalReward && !data.FinalReward->IsZero())
        CreateFinalReward(*data.FinalReward);
}

Vector3 KeyUpgradeTooltipAirdropAddonView::GetResourceCellPosition(const std::string& resourceId) const
{
    for (const auto& [id, cell] : _finalRewardCells)
        if (id == resourceId && cell)
            return cell->Object().Position();
    return Object().Position();
}

void KeyUpgradeTooltipAirdropAddonView::CreatePossibleRewards(const std::vector<AirDropRewardContent>& rewards)
{
    for (const Ref<SceneObject>& parent : _possibleRewardsRoot) {
        parent->DestroyChildren();
        for (const AirDropRewardContent& reward : rewards)
            SpawnCell(*parent, reward.RewardId, fmt::format("{}-{}", reward.MinCount, reward.MaxCount));
    }
}

void KeyUpgradeTooltipAirdropAddonView::CreateFinalReward(const Cost& reward)
{
    _finalRewardRoot->DestroyChildren();
    _finalRewardCells.clear();
    for (const Price& price : reward.Price)
        _finalRewardCells.emplace_back(price.id,
                                       SpawnCell(*_finalRewardRoot, price.id, IntExtends::ToFormatNumber(price.value)));
}

Ref<RewardItemCell> KeyUpgradeTooltipAirdropAddonView::SpawnCell(SceneObject& parent, const std::string& itemId,
                                                                 std::string_view text)
{
    const Ref<RewardItemCell> cell = Instantiate<RewardItemCell>(Disposables(), _rewardCell, parent);
    cell->BuildView(_inventoryContent->GetItem(itemId).IconLink, text);
    return cell;
}

} // namespace Game
