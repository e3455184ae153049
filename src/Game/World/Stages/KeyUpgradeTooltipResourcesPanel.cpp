#include "Game/World/Stages/KeyUpgradeTooltipResourcesPanel.h"

#include "Game/Data/Sections/InventoryContent.h"
#include "Game/Data/Values/CostTracker.h"
#include "Game/Economy/Inventory/InventoryService.h"
#include "Game/Economy/Shop/ConverterPresenter.h"
#include "Game/World/Stages/ResourcePanelView.h"

namespace Game {

void KeyUpgradeTooltipResourcesPanel::BuildView(CostTracker& costTracker)
{
    _costTracker = costTracker;
    const std::vector<Price>& prices = costTracker.Initial().Price;
    for (size_t i = 0; i < std::min(prices.size(), _resourcePanels.size()); ++i) {
        ResourcePanelView& row = *_resourcePanels[i];
        row.BuildView(
            _inventoryContent->GetItem(prices[i].id), prices[i], _allowResourceSearch,
            [this, &row] { HandleAddClicked(row); }, [this] { ShowResourcesGet(); });
        UpdateResourceState(row);
        _inventory->OnBalanceChanged().Subscribe(Disposables(), [this, &row](const InventoryChangeInfo& change) {
            if (change.ItemId == row.ResourceID())
                UpdateResourceState(row);
        });
    }
}

ResourcePanelView* KeyUpgradeTooltipResourcesPanel::GetNextAvailableResourcePanel() const
{
    for (const Ref<ResourcePanelView>& row : _resourcePanels) {
        const bool hasButton = row->State() == ResourcePanelState::Add || row->State() == ResourcePanelState::Convert;
        if (hasButton && !row->AnimationInProgress())
            return row.Get();
    }
    return nullptr;
}

void KeyUpgradeTooltipResourcesPanel::UpdateResourceState(ResourcePanelView& row) const
{
    if (!_costTracker)
        return;

    row.SetLoadedValue(_costTracker->Spent().GetValueByIdOrZero(row.ResourceID()));
    const Price missing = row.PlacementPrice();
    if (missing.value <= 0)
        row.UpdateButtonsState(ResourcePanelState::Completed);
    else if (_inventory->IsEnoughResourcesToBuy(missing))
        row.UpdateButtonsState(ResourcePanelState::Add);
    else if (_inventory->IsConvertable(missing.id))
        row.UpdateButtonsState(ResourcePanelState::Convert);
    else
        row.UpdateButtonsState(ResourcePanelState::Disabled);
}

void KeyUpgradeTooltipResourcesPanel::HandleAddClicked(ResourcePanelView& row)
{
    const int sent = DeliverableAmount(row.ResourceID());
    row.CreateRewardFlyVfx(sent, [this, &row, sent] {
        // The goods are the player's until they land: he may have spent them meanwhile.
        if (const int landed = std::min(sent, DeliverableAmount(row.ResourceID())); landed > 0)
            _onResourceUnloaded.Emit({row.ResourceID(), static_cast<float>(landed)});
        UpdateResourceState(row);
    });
}

int KeyUpgradeTooltipResourcesPanel::DeliverableAmount(const std::string& resourceId) const
{
    const int missing = _costTracker ? _costTracker->Left().GetValueByIdOrZero(resourceId) : 0;
    return std::min(missing, _inventory->GetBalance(resourceId));
}

void KeyUpgradeTooltipResourcesPanel::ShowResourcesGet() const
{
    if (!_costTracker)
        return;

    Cost lacking;
    for (const Price& missing : _costTracker->Left().Price)
        if (const float amount = missing.value - static_cast<float>(_inventory->GetBalance(missing.id)); amount > 0)
            lacking.Price.push_back({missing.id, amount});
    _converter->ShowResourcesGet(lacking);
}

} // namespace Game
