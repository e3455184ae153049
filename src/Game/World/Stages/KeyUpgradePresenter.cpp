#include "Game/World/Stages/KeyUpgradePresenter.h"

#include "Engine/Scene/Template.h"
#include "Game/Data/Sections/InventoryContent.h"
#include "Game/Data/Sections/UpgradesV2Content.h"
#include "Game/Data/Values/CostTracker.h"
#include "Game/Economy/Inventory/InventoryService.h"
#include "Game/ResourceMap/Shared_UI/KeyUpgradeTooltip.h"
#include "Game/ResourceMap/Shared_UI/RequirementNotMetResourceTooltip.h"
#include "Game/Services/Screens/UIRoots.h"
#include "Game/World/Stages/KeyUpgradeController.h"
#include "Game/World/Stages/KeyUpgradeTooltip.h"
#include "Game/World/Stages/KeyUpgradeTooltipAddons.h"
#include "Game/World/Stages/RequirementNotMetTooltip.h"
#include "Game/World/Stages/StagesControllerEntity.h"
#include "Game/World/Stages/UpgradesService.h"

namespace Game {

namespace {

KeyUpgradeTooltipState StateOf(KeyUpgradeController& controller)
{
    const Ref<KeyUpgradeController> owner = controller;
    // Asked each time: the tooltip of a car stays open while the next stage's upgrade takes the place of the last.
    const auto getTimer = [owner] {
        const ActiveUpgrade* current = owner ? owner->ActiveUpgrade() : nullptr;
        return current ? current->Timer() : nullptr;
    };
    const ActiveUpgrade& upgrade = *controller.ActiveUpgrade();
    return {
        .IsPurchaseAvailable = [owner] { return owner && owner->IsKeyUpgradeConditionFulfilled(); },
        .IsUnloadingCompleted = upgrade.IsUnloadingCompleted(),
        .IsUpgradingCompleted = upgrade.IsUpgradingCompleted(),
        .GetTimer = getTimer,
        .CostTracker = upgrade.CostTracker(),
    };
}

} // namespace

void KeyUpgradePresenter::ShowTooltipDefault(StagesControllerEntity& stages, Vector3 position)
{
    const UpgradeV2Stage& stage = stages.Index().CurrentStage();
    ShowTooltip(stages.KeyUpgrade(), {ResourceMap::Shared_UI::KeyUpgradeTooltip, stage.Title, stage.IconLink},
                position);
}

void KeyUpgradePresenter::ShowTooltip(KeyUpgradeController& controller, const KeyUpgradeTooltipData& data,
                                      Vector3 position)
{
    if (_tooltip)
        throw std::logic_error("View is already created");
    if (!controller.ActiveUpgrade())
        throw std::logic_error("'" + controller.Index().Id() + "' has no key upgrade to show");

    if (const InventoryItem* item = UndiscoveredItemOrNull(controller.ActiveUpgrade()->CostTracker().Left()))
        ShowRequirement(*item, position);
    else
        ShowKeyTooltip(controller, data, position);
}

void KeyUpgradePresenter::ShowTooltipTool(KeyUpgradeController& controller, const KeyUpgradeTooltipData& data,
                                          const KeyUpgradeTooltipToolAddonData& addon, Vector3 position)
{
    ShowTooltip(controller, data, position);
    if (IsKeyTooltipCreated())
        _tooltip->Object().GetComponent<KeyUpgradeTooltipToolAddonView>().BuildView(addon);
}

void KeyUpgradePresenter::TryShowTooltipCar(KeyUpgradeController& controller, const KeyUpgradeTooltipData& data,
                                            const KeyUpgradeTooltipCarAddonData& addon, Vector3 position,
                                            std::function<void()> onFinishRequested)
{
    ShowTooltip(controller, data, position);
    if (!IsKeyTooltipCreated())
        return;

    _onCarFinishRequested = std::move(onFinishRequested);
    const bool isLocked = KeyUpgradeTooltip().CurrentViewState() == KeyUpgradeViewState::UpgradeLocked;
    _tooltip->Object().GetComponent<KeyUpgradeTooltipCarAddonView>().BuildView(addon, isLocked);
}

void KeyUpgradePresenter::CloseTooltip()
{
    _viewSubscriptions.Reset();
    _onCarFinishRequested = {};
    if (const Ref<BaseTooltip> tooltip = std::exchange(_tooltip, {}))
        tooltip->Close(false);
}

bool KeyUpgradePresenter::IsKeyTooltipCreated() const
{
    return dynamic_cast<Game::KeyUpgradeTooltip*>(_tooltip.Get()) != nullptr;
}

KeyUpgradeTooltip& KeyUpgradePresenter::KeyUpgradeTooltip() const
{
    return _tooltip->Object().GetComponent<Game::KeyUpgradeTooltip>();
}

const InventoryItem* KeyUpgradePresenter::UndiscoveredItemOrNull(const Cost& cost) const
{
    for (const Price& price : cost.Price) {
        const InventoryItem& item = _inventoryContent->GetItem(price.id);
        const bool isNew = item.TooltipNotMetResourceOnFirstUse && !_inventory->WasItemEverReceived(price.id);
        // What he has once had can be bought, so that the loss of its record does not hold him for ever.
        if (price.value > 0 && isNew && !_inventory->IsConvertable(price.id))
            return &item;
    }
    return nullptr;
}

void KeyUpgradePresenter::ShowRequirement(const InventoryItem& item, Vector3 position)
{
    auto& tooltip = *Instantiate<RequirementNotMetTooltip>(
        *this, ResourceMap::Shared_UI::RequirementNotMetResourceTooltip, _uiRoots->IngameOverlayTooltipObjectsRoot());
    _tooltip = tooltip;
    tooltip.BuildView(item.IconLink, FollowPositionData{position});
}

void KeyUpgradePresenter::ShowKeyTooltip(KeyUpgradeController& controller, const KeyUpgradeTooltipData& data,
                                         Vector3 position)
{
    _viewSubscriptions = Make<BaseDisposable>();
    _viewSubscriptions->EndWith(controller);
    const Ref<BaseDisposable> isOpen = *_viewSubscriptions;

    auto& tooltip =
        *Instantiate<Game::KeyUpgradeTooltip>(*this, data.TemplateLink, _uiRoots->IngameOverlayTooltipObjectsRoot());
    _tooltip = tooltip;
    tooltip.BuildView(
        StateOf(controller), data, FollowPositionData{position},
        {controller.ActiveUpgrade()->Stage().IsFreeSkip, "skip_building", "ad_rewarded_skip_timer_building"},
        [isOpen, &controller](const Price& price) {
            if (isOpen && controller.ActiveUpgrade())
                controller.ActiveUpgrade()->UnloadResource(price);
        },
        [this, isOpen, &controller] {
            if (isOpen)
                HandleUpgradeCompleted(controller);
        });

    _upgrades->OnTutorialStageUnlock().Subscribe(*isOpen, [this, &tooltip] {
        if (!_onCarFinishRequested) // a car has its tooltip built anew
            tooltip.UpdateViewState();
    });
    controller.OnUpgradeStateChanged().Subscribe(*isOpen, [this](KeyUpgradeStateType state) {
        if (state == KeyUpgradeStateType::NoUpgrade && !_onCarFinishRequested)
            CloseTooltip();
    });
}

void KeyUpgradePresenter::HandleUpgradeCompleted(KeyUpgradeController& controller)
{
    KeyUpgradeTooltip().DisableFinishButton();
    // A copy, for the car may close the tooltip in there.
    if (const std::function<void()> finishCar = _onCarFinishRequested)
        finishCar();
    else
        controller.CompleteUpgrade();
}

} // namespace Game
