#pragma once

#include "Engine/Container/Inject.h"
#include "Engine/Core/Subject.h"
#include "Game/Data/Values/Price.h"
#include "Game/Services/Screens/DisposableComponent.h"

namespace Game {

class ConverterPresenter;
class CostTracker;
class InventoryService;
class ResourcePanelView;
struct InventoryContent;

/// The rows of a `KeyUpgradeTooltip`, one for each item of a cost. It changes neither the cost nor the inventory: it
/// tells what is to be delivered.
class KeyUpgradeTooltipResourcesPanel final : public DisposableComponent {
public:
    /// Of a cost with more items than there are rows, it shows the first.
    void BuildView(CostTracker& costTracker);

    /// When the icons have landed. The player has that much, and that much is missing.
    const Subject<Price>& OnResourceUnloaded() const { return _onResourceUnloaded; }

    /// The first row with a button that can be tapped, or null.
    ResourcePanelView* GetNextAvailableResourcePanel() const;

private:
    void UpdateResourceState(ResourcePanelView& row) const;
    void HandleAddClicked(ResourcePanelView& row);
    int DeliverableAmount(const std::string& resourceId) const;
    void ShowResourcesGet() const;

    bool _allowResourceSearch = false;
    std::vector<Ref<ResourcePanelView>> _resourcePanels;

    Inject<InventoryService> _inventory;
    Inject<InventoryContent> _inventoryContent;
    Inject<ConverterPresenter> _converter;

    /// It ends with the upgrade, which the tooltip outlasts by its closing.
    Ref<CostTracker> _costTracker;
    Subject<Price> _onResourceUnloaded{*this};

    BOOST_DESCRIBE_CLASS(KeyUpgradeTooltipResourcesPanel, (DisposableComponent), (), (),
                         (_allowResourceSearch, _resourcePanels))
};

} // namespace Game
