/*
 * Drives a caravan car through its stages and decides what its tooltip says at each. The zone asks
 * TryShowTooltip, which builds the texts from the upgrade content. A tap on finish plays an
 * animation in the tooltip, and only its callback completes the stage. The stages controller then
 * calls SetStage, which passes the index on to the view. ReshowIfReleased replaces a tooltip that
 * says locked once the condition is met.
 */
#include "Game/Prison/Caravan/CaravanCarEntity.h"

#include "Engine/Scene/Template.h"
#include "Game/Data/Sections/UpgradesV2Content.h"
#include "Game/Prison/Caravan/CaravanCarView.h"
#include "Game/ResourceMap/Shared_UI/KeyUpgradeTooltipCar.h"
#include "Game/World/Stages/BuildingWork.h"
#include "Game/World/Stages/KeyUpgradeController.h"
#include "Game/World/Stages/KeyUpgradeTooltip.h"
#include "Game/World/Stages/KeyUpgradeTooltipAddons.h"
#include "Game/World/Stages/KeyUpgradeTooltipData.h"
#include "Game/World/Stages/UpgradesService.h"

namespace Game {

void CaravanCarEntity::Build()
{
    _view = Instantiate<CaravanCarView>(*this, _config.TemplateLink, Pose{_config.Position, _config.Rotation});
    _view->BuildView();
    // Must exist before the stages controller, since SetStage switches the zone off at the last
    // stage.
    _tooltipZone = Make<InteractionTooltipZoneEntity>(
        _config.InteractionTooltipZone, [this] { TryShowTooltip(); }, [this] { _presenter->CloseTooltip(); });
    CreateStagesController({.stages = CaravanCarView::StageConfigs(),
                            .createStage = [this](int stageIndex) { SetStage(stageIndex); },
                            .disposeStage = [this](int stageIndex) { _view->HideStage(stageIndex); }});
    // Only the start is followed here. The view ends the building itself when SetStage gives it
    // the next stage.
    FollowBuildingWork(*this, Stages().KeyUpgrade(), [this] { _view->StartBuilding(); });
    _upgrades->OnTutorialStageUnlock().Subscribe(*this, [this] { ReshowIfReleased(); });
}

std::vector<Ref<SceneObject>> CaravanCarEntity::AllViews() const
{
    return {_view->Object()};
}

void CaravanCarEntity::SetStage(int stageIndex)
{
    _view->SetStageAsync(stageIndex).Forget();
    // Nothing is left to build at the last stage, so the car no longer needs a tooltip.
    if (Stages().Index().IsLastStage())
        _tooltipZone->SetActive(false);
}

bool CaravanCarEntity::IsTooltipAvailable() const
{
    if (Stages().Index().IsLastStage())
        return false;
    // A stage with a tooltip condition shows its tooltip even when locked, to name what is
    // missing. One without it stays silent until the upgrade condition is fulfilled.
    const bool tellsWhatIsMissing =
        Stages().Index().CurrentStage().TooltipCondition.UpgradeType != UpgradeCondition::Type::None;
    return tellsWhatIsMissing || Stages().KeyUpgrade().IsKeyUpgradeConditionFulfilled();
}

void CaravanCarEntity::TryShowTooltip()
{
    if (!IsTooltipAvailable())
        return;
    const int index = Stages().Index().CurrentStageIndex();
    _presenter->TryShowTooltipCar(Stages().KeyUpgrade(), CreateTooltipData(index), CreateTooltipCarAddonData(index),
                                  _view->TooltipPosition(), [this] { HandleFinishClicked(); });
}

// Else a player who waits at the car would go on reading that its part is locked.
void CaravanCarEntity::ReshowIfReleased()
{
    // Only a tooltip in the locked state is replaced, so one in which the player is paying or
    // waiting is left alone.
    const bool saysLocked = _presenter->IsKeyTooltipCreated() &&
                            _presenter->KeyUpgradeTooltip().CurrentViewState() == KeyUpgradeViewState::UpgradeLocked;
    if (saysLocked && Stages().IsUpgradeConditionFulfilled())
        KeyUpgradeTooltipTrigger().ForceTooltipReshow();
}

// The stage is completed when the tooltip has ticked it off. Who walks away before that finishes it another time.
void CaravanCarEntity::HandleFinishClicked()
{
    const int completed = Stages().Index().CurrentStageIndex();
    KeyUpgradeTooltip& tooltip = _presenter->KeyUpgradeTooltip();
    auto& addon = tooltip.Object().GetComponent<KeyUpgradeTooltipCarAddonView>();
    const auto completeUpgrade = [this, completed] {
        // The callback runs after an animation, and by then the stage may have moved on. The check
        // keeps it from completing a later stage.
        if (Stages().Index().CurrentStageIndex() == completed)
            Stages().KeyUpgrade().CompleteUpgrade();
    };

    // With 4 stages, finishing stage 2 asks about stage 3, which is the last and never counts as
    // locked, so the tooltip plays its final animation and closes.
    if (!IsNextStageLocked(completed + 1)) {
        addon.AnimateLastUpgradeCompleted(completed, [this, completeUpgrade] {
            completeUpgrade();
            _presenter->CloseTooltip();
        });
        return;
    }
    addon.AnimateUpgradeCompleted(CreateTooltipCarAddonData(completed + 1),
                                  [this, &tooltip, completed, completeUpgrade] {
                                      // The open tooltip is turned into that of the next stage.
                                      // The order matters: ReshowIfReleased acts only on the
                                      // locked state, and it asks about the current stage, which
                                      // is the next one only after the completion.
                                      tooltip.UpdateTooltipData(CreateTooltipData(completed + 1));
                                      tooltip.SetViewState(KeyUpgradeViewState::UpgradeLocked);
                                      completeUpgrade();
                                      ReshowIfReleased();
                                  });
}

const UpgradeV2Stage& CaravanCarEntity::Stage(int index) const
{
    return _content->GetStage(Id(), index);
}

const UpgradeV2Stage* CaravanCarEntity::GetNeededStage(const UpgradeCondition& condition) const
{
    // Levels count from 1 and stages from 0, so level 3 refers to stage 2. Conditions of another
    // type have no stage to show, and callers must expect null.
    return condition.UpgradeType == UpgradeCondition::Type::Stage
               ? &_content->GetStage(condition.ID, condition.Level - 1)
               : nullptr;
}

bool CaravanCarEntity::IsNextStageLocked(int index) const
{
    // The last stage is excluded because nothing is built from it: with 4 stages only the indexes
    // 0 to 2 can be locked.
    return index < std::ssize(_content->GetBuilding(Id()).Stages) - 1 &&
           Stage(index).TooltipCondition.UpgradeType != UpgradeCondition::Type::None;
}

KeyUpgradeTooltipData CaravanCarEntity::CreateTooltipData(int index) const
{
    const UpgradeV2Stage& stage = Stage(index);
    const UpgradeV2Stage* needed = GetNeededStage(stage.TooltipCondition);
    // Shows the icon of the stage that is waited for, and the car's own if there is none or its
    // link is not valid.
    return {ResourceMap::Shared_UI::KeyUpgradeTooltipCar, stage.Title,
            needed && needed->IconLink.IsValid() ? needed->IconLink : stage.IconLink};
}

KeyUpgradeTooltipCarAddonData CaravanCarEntity::CreateTooltipCarAddonData(int index) const
{
    const UpgradeCondition& condition = Stage(index).TooltipCondition;
    const UpgradeV2Stage* needed = GetNeededStage(condition);
    return {condition, needed ? needed->Title : "", _content->GetBuilding(Id()), index};
}

} // namespace Game
