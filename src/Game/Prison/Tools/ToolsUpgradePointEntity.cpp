#include "Game/Prison/Tools/ToolsUpgradePointEntity.h"

#include "Game/Base/BlockerService.h"
#include "Game/Base/Guard.h"
#include "Game/Data/Map/WorkbenchConfig.h"
#include "Game/Data/Sections/ToolsContent.h"
#include "Game/Keys/Sounds.h"
#include "Game/Prison/Tools/ToolUpgradePopup.h"
#include "Game/ResourceMap/Shared_UI/KeyUpgradeTooltipToolAddon.h"
#include "Game/ResourceMap/Shared_UI/ToolUpgradePopup.h"
#include "Game/Services/Audio/IAudioService.h"
#include "Game/Services/Screens/UIService.h"
#include "Game/World/Gear/HammerService.h"
#include "Game/World/Stages/BuildingWork.h"
#include "Game/World/Stages/ITutorialSkipping.h"
#include "Game/World/Stages/InteractionTooltipZoneEntity.h"
#include "Game/World/Stages/KeyUpgradeController.h"
#include "Game/World/Stages/KeyUpgradePresenter.h"
#include "Game/World/Stages/KeyUpgradeTooltipAddons.h"
#include "Game/World/Stages/KeyUpgradeTooltipData.h"
#include "Game/World/Stages/UpgradesService.h"

namespace Game {

ToolsUpgradePointEntity::ToolsUpgradePointEntity(ToolsUpgradePointView& view, const ToolsUpgradePointConfig& config)
    : StagedEntity(TargetType::ToolsUpgradePoint, config.ID),
      _config(config),
      _presenter(*this, Make<Game::KeyUpgradePresenter>())
{
    UseView(view);
}

void ToolsUpgradePointEntity::Build()
{
    _tooltipZone = Make<InteractionTooltipZoneEntity>(
        _config.InteractionTooltipZone, [this] { TryShowKeyUpgrade(); }, [this] { _presenter->CloseTooltip(); });
    CreateStages({.stages = _config.StageConfigs, .currencyReceiverPlace = _config.CurrencyReceiverPlace});

    const KeyUpgradeController& upgrade = Stages().KeyUpgrade();
    upgrade.OnUpgradeStateChanged().SubscribeStartingWith(
        *this, [this](KeyUpgradeStateType state) { HandleKeyUpgradeStateChanged(state); }, upgrade.UpgradeState());
    FollowBuildingWork(
        *this, upgrade, [] {},
        [this] {
            if (!_tutorial->IsMainLineSkipping())
                ShowNewHammer().Forget();
        });
    _upgrades->OnTutorialStageUnlock().Subscribe(*this, [this] { OfferNextHammer(); });
}

TooltipTrigger& ToolsUpgradePointEntity::KeyUpgradeTooltipTrigger() const
{
    return _tooltipZone->TooltipTrigger();
}

Owned<StageEntity> ToolsUpgradePointEntity::CreateStage(int stageIndex, SceneObject& view)
{
    if (_hammer->Level() < stageIndex)
        _hammer->UpgradeHammerToLevel(stageIndex);
    if (stageIndex == std::ssize(_config.StageConfigs) - 1)
        _tooltipZone->SetActive(false);
    return Make<StageEntity>(view);
}

/// Here and now, whatever the tutorial is about. It goes on when the popup has closed.
Task<> ToolsUpgradePointEntity::ShowNewHammer()
{
    _blockers->Block(Blocker::Dispatcher, Id());
    const Guard held = MakeGuard(*this, [this] { _blockers->Unblock(Blocker::Dispatcher, Id()); });
    _ui->WhitelistPopup(UIScreenType::ToolUpgradePopup);
    const RequestedPopup popup =
        _ui->Show<ToolUpgradePopup>(*this, {UIScreenType::ToolUpgradePopup, ResourceMap::Shared_UI::ToolUpgradePopup},
                                    [this](ToolUpgradePopup& view) { view.BuildView(_hammer->Level()); });
    co_await popup.Closed;
}

void ToolsUpgradePointEntity::TryShowKeyUpgrade()
{
    const std::vector<HammerLevelContent>& levels = _content->HammerContent.Levels;
    const int next = Stages().Index().CurrentStageIndex() + 1;
    if (next >= std::ssize(levels) || !Stages().KeyUpgrade().ActiveUpgrade())
        return;

    _presenter->ShowTooltipTool(
        Stages().KeyUpgrade(),
        {ResourceMap::Shared_UI::KeyUpgradeTooltipToolAddon, "tooltip_hammer_upgrade_head", levels[next].SpriteLink},
        {.Level = next, .DamageOld = levels[next - 1].Damage, .DamageNew = levels[next].Damage}, _config.Position);
}

// Whoever took the last hammer, and has stayed, has no tooltip until then.
void ToolsUpgradePointEntity::OfferNextHammer()
{
    if (!_presenter->IsKeyTooltipCreated() && Stages().IsUpgradeConditionFulfilled())
        _tooltipZone->TooltipTrigger().ForceTooltipReshow();
}

void ToolsUpgradePointEntity::HandleKeyUpgradeStateChanged(KeyUpgradeStateType state)
{
    _workSound.Reset();
    if (state == KeyUpgradeStateType::UpgradeAvailable)
        OfferNextHammer();
    if (state == KeyUpgradeStateType::UpgradeInProgress)
        _workSound = _audio->PlaySoundDisposable(Sounds::WorkbenchWorkingIdle, _config.Position);
}

} // namespace Game
