#pragma once

#include "Engine/Core/Math.h"
#include "Engine/Core/ReactiveProperty.h"
#include "Engine/Core/Task.h"
#include "Game/Base/Prelude.h"

namespace Game {

class AirDropOrderService;
class Cost;
class InventoryService;
class KeyUpgradeTooltip;
class KeyUpgradeTooltipAirdropAddonView;
class UIItemsFlightService;
class UIRoots;

/// The tooltip of the radio tower, in which an order is paid, waited for and claimed. There is never more than one.
class AirDropOrderTooltipPresenter final : public BaseDisposable {
public:
    AirDropOrderTooltipPresenter(AirDropOrderService& orders, UIItemsFlightService& flights, const UIRoots& uiRoots,
                                 const InventoryService& inventory);

    /// Where it will stand.
    void BuildView(Vector3 position) { _position = position; }

    /// The player has come near, or gone away.
    void TriggerTooltipShow();
    void TriggerTooltipClose();

    /// Also for the tooltips to come.
    void SetFreeSkip(bool isFree);

    /// Null from the moment that it begins to close.
    KeyUpgradeTooltip* TooltipOrNull() const;
    bool IsTooltipCreated() const { return TooltipOrNull() != nullptr; }

private:
    void ShowTooltip();
    void OnOrderUpdate();
    Task<> ClaimRewardsAsync();
    void FlyToCounters(const Cost& rewards);

    AirDropOrderService& _orders;
    UIItemsFlightService& _flights;
    const UIRoots& _uiRoots;
    const InventoryService& _inventory;

    ReactiveProperty<bool> _isUnloadingCompleted{*this, false};
    ReactiveProperty<bool> _isUpgradingCompleted{*this, false};
    Ref<KeyUpgradeTooltip> _tooltip;
    Ref<KeyUpgradeTooltipAirdropAddonView> _addon;
    Vector3 _position;
    /// From the tap until that tooltip is gone. It goes on showing what has arrived.
    bool _isClaiming = false;
    bool _isFreeSkip = false;
    bool _isTooltipWanted = false;
};

} // namespace Game
