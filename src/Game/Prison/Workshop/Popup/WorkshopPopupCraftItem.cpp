/*
 * Ties one recipe to its cells, buttons and animations. `BuildView` must come first, since it
 * stores the config and makes the cells that the other methods read. After that the popup calls
 * `UpdateAvailability` when balances or slots change. A tap on the craft button passes through
 * `HandleCraft` to the popup, which freezes the item with `SetCrafting` and at the end calls
 * `HandlePostCraftEffects`.
 */
#include "Game/Prison/Workshop/Popup/WorkshopPopupCraftItem.h"

#include "Engine/Core/Waits.h"
#include "Engine/Scene/Template.h"
#include "Game/Data/Sections/CraftContent.h"
#include "Game/Data/Sections/InventoryContent.h"
#include "Game/Data/Values/Cost.h"
#include "Game/Economy/Inventory/InventoryService.h"
#include "Game/Economy/Shop/ConverterPresenter.h"
#include "Game/Prison/Workshop/Popup/WorkshopResourceCell.h"
#include "Game/ResourceMap/Shared_UI/WorkshopResourceCell.h"
#include "Game/World/Stages/UpgradesService.h"

namespace Game {

void WorkshopPopupCraftItem::BuildView(const WorkshopRecipeConfig& config, SceneObject& resourceFlightRoot,
                                       SceneObject& counterRoot, Handlers handlers)
{
    // Kept as a pointer, and the cells' search handlers refer to prices inside it, so the config
    // must outlive the item.
    _config = &config;
    _handlers = std::move(handlers);
    _highlightAnimation->BuildView(config.ResultResource);
    CreateResourceCells();
    _resultIcon->SetSprite(_inventoryContent->GetItem(config.ResultResource).IconLink.Path());

    _craftButton->OnClick().Subscribe(Disposables(), [this] { HandleCraft(); });
    _getButton->OnClick().Subscribe(Disposables(), [this] { ShowResourcesGet(); });
    _notSlotsButton->OnClick().Subscribe(Disposables(), _handlers.onNonAvailableClick);
    _getNotSlotsButton->OnClick().Subscribe(Disposables(), _handlers.onNonAvailableClick);

    // After `CreateResourceCells`, because the cells are passed by value, and ones added later
    // would be unknown to the flights.
    _flightAnimation->Initialize(config, _resultIcon->Object(), resourceFlightRoot, counterRoot, _resourceCells);
}

void WorkshopPopupCraftItem::CreateResourceCells()
{
    for (const Price& price : _config->RequiredResources) {
        const auto cell = Instantiate<WorkshopResourceCell>(Disposables(), ResourceMap::Shared_UI::WorkshopResourceCell,
                                                            _resourceCellsGroup->Object());
        cell->BuildView(_inventoryContent->GetItem(price.id).IconLink, price.value, _inventory->GetBalance(price.id),
                        _inventory->IsSearchable(price.id), [this, &price] { _handlers.onItemSearch(price.id); });
        // Cells are found by resource id, so a second price with the same id would have no cell of
        // its own.
        if (!_resourceCells.try_emplace(price.id, cell).second)
            throw std::runtime_error("The recipe for '" + _config->ResultResource + "' names '" + price.id + "' twice");
    }
}

bool WorkshopPopupCraftItem::IsLocked() const
{
    return !_inventory->IsCraftable(_config->ResultResource);
}

bool WorkshopPopupCraftItem::PurchaseAvailable() const
{
    return _inventory->IsEnoughResourcesToBuy(Cost(_config->RequiredResources));
}

void WorkshopPopupCraftItem::OnShow()
{
    // The cover shows in two cases: the recipe can't be crafted yet, or it can but its unlocking
    // has not been played. `OnShowAnimationCompleted` lifts it in the second case.
    _stateAnimation->SetLocked(IsLocked() || !_upgrades->IsCraftItemUnlocked(_config->ResultResource), true);
    _stateAnimation->StopStateSwitchAnimation();
    UpdateResourceCellsValues();
    _highlightAnimation->TryResetHighlightAnimation();
    UiItemBase::OnShow();
}

void WorkshopPopupCraftItem::OnShowAnimationCompleted()
{
    UiItemBase::OnShowAnimationCompleted();
    if (IsLocked())
        return;
    if (!_upgrades->IsCraftItemUnlocked(_config->ResultResource)) {
        _stateAnimation->SetLocked(false, false);
        // Recorded so that the next `OnShow` starts without the cover and the unlocking isn't
        // played again.
        _upgrades->UnlockCraftItem(_config->ResultResource);
    }
    _highlightAnimation->TryLaunchHighlightAnimation();
}

void WorkshopPopupCraftItem::UpdateAvailability(bool isSlotsAvailable)
{
    // During a craft the price is already paid, so a refresh would show the new balance while the
    // icons still fly. The highlight is checked regardless, since a running craft can fulfil the
    // quest's target.
    if (!_isCrafting) {
        UpdateCraftButtons(isSlotsAvailable);
        UpdateResourceCellsValues();
    }
    _highlightAnimation->TryResetHighlightAnimation();
}

// Exactly one of the four is active. With enough goods but no free slot, that is
// `_notSlotsButton`.
void WorkshopPopupCraftItem::UpdateCraftButtons(bool isSlotsAvailable)
{
    const bool isAffordable = PurchaseAvailable();
    // Takes back what `HandleCraft` did at the tap.
    _craftButton->SetInteractable(true);
    _craftButton->Object().SetActive(isSlotsAvailable && isAffordable);
    _getButton->Object().SetActive(isSlotsAvailable && !isAffordable);
    _notSlotsButton->Object().SetActive(!isSlotsAvailable && isAffordable);
    _getNotSlotsButton->Object().SetActive(!isSlotsAvailable && !isAffordable);
}

void WorkshopPopupCraftItem::UpdateResourceCellsValues()
{
    for (const Price& price : _config->RequiredResources)
        _resourceCells.at(price.id)->UpdateValue(price.value, _inventory->GetBalance(price.id));
}

void WorkshopPopupCraftItem::SetCrafting(bool isCrafting)
{
    _isCrafting = isCrafting;
    _canvasGroup->SetInteractable(!isCrafting);
}

void WorkshopPopupCraftItem::HandleCraft()
{
    // Before the handler, so that a second tap can't follow the first.
    _craftButton->SetInteractable(false);
    _handlers.onCraftStarted();
}

void WorkshopPopupCraftItem::ShowResourcesGet()
{
    Cost lacking;
    // Keeps just the shortfall: a price of 10 with 7 in stock adds 3, and with 12 in stock the
    // difference is -2 and is left out.
    for (const Price& price : _config->RequiredResources)
        if (const float amount = price.value - static_cast<float>(_inventory->GetBalance(price.id)); amount > 0)
            lacking.Price.push_back({price.id, amount});
    _converter->ShowResourcesGet(lacking);
}

void WorkshopPopupCraftItem::HandlePostCraftEffects()
{
    if (!_config->IsDisposable)
        return;
    _canvasGroup->SetInteractable(false);
    // Must start before `DestroyWhenShrunkAsync` begins to wait, or that would find nothing
    // playing and destroy the item at once.
    _stateAnimation->StartDestroyingAnimation();
    _handlers.onWillBeDestroyed();
    DestroyWhenShrunkAsync().Forget();
}

Task<> WorkshopPopupCraftItem::DestroyWhenShrunkAsync()
{
    co_await Until([this] { return !_stateAnimation->IsPlaying(); });
    Object().Destroy();
}

} // namespace Game
