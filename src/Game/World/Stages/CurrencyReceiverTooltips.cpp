#include "Game/World/Stages/CurrencyReceiverTooltips.h"

#include "Engine/Canvas/Button.h"
#include "Engine/Scene/Template.h"
#include "Game/Data/Sections/InventoryContent.h"
#include "Game/Data/Values/Cost.h"
#include "Game/Economy/Inventory/InventoryService.h"
#include "Game/Economy/Shop/ConverterPresenter.h"
#include "Game/Keys/LocalizationKeys.h"
#include "Game/Services/Screens/LocalizedText.h"
#include "Game/World/Stages/CurrencyReceiverRewardCell.h"

namespace Game {

void CurrencyReceiverTooltip::WaitHiddenAt(FollowPositionData anchor)
{
    AddFollowLogic(anchor);
    Object().SetActive(false);
}

void CurrencyReceiverTooltip::OnShow()
{
    BaseTooltip::OnShow();
    Object().SetActive(true);
}

void CurrencyReceiverTooltip::OnHideAnimationCompleted()
{
    BaseTooltip::OnHideAnimationCompleted();
    if (!Disposed())
        Object().SetActive(false);
}

void NotEnoughTooltip::BuildView(std::shared_ptr<const Cost> cost, FollowPositionData anchor)
{
    _cost = std::move(cost);
    for (const Price& price : _cost->Price) {
        const auto cell = Instantiate<CurrencyReceiverRewardCell>(*this, _cellTemplate, *_cellsParent);
        cell->BuildView(_inventoryContent->GetItem(price.id).IconLink, 0);
        _cells[price.id] = cell;
    }
    UpdateCells();

    _convertButton->OnClick().Subscribe(*this, [this] { _converter->ShowResourcesGet(*_cost); });
    _inventory->OnBalanceChanged().Subscribe(
        *this, [this](const InventoryChangeInfo& change) { HandleBalanceChanged(change.ItemId); });
    _cost->OnCostChanged().Subscribe(*this, [this] { UpdateCells(); });
    WaitHiddenAt(anchor);
}

void NotEnoughTooltip::OnShow()
{
    CurrencyReceiverTooltip::OnShow();
    UpdateCells();
}

void NotEnoughTooltip::HandleBalanceChanged(const std::string& item)
{
    if (!_cells.contains(item) || !IsShown(GetAnimationState()))
        return;
    UpdateCells();
    if (_inventory->IsEnoughResourcesToBuy(*_cost))
        OnHide();
}

void NotEnoughTooltip::UpdateCells()
{
    for (const auto& [item, cell] : _cells)
        cell->UpdateValue(std::max(0, _cost->GetValueByIdOrZero(item) - _inventory->GetBalance(item)));
}

void UpgradeLockedTooltip::BuildView(const ReactiveProperty<ReceiverLockData>& unlockCondition,
                                     FollowPositionData anchor)
{
    unlockCondition.Subscribe(*this, [this](ReceiverLockData lock) { ShowReason(lock); });
    WaitHiddenAt(anchor);
}

void UpgradeLockedTooltip::ShowReason(ReceiverLockData lock)
{
    if (lock.ConditionType == ReceiverLockCondition::DestructibleObjects)
        _text->SetValue(LocalizationKeys::tooltip_area_clear);
    else if (lock.ConditionType == ReceiverLockCondition::PrisonLevel)
        _text->SetValue(LocalizationKeys::popup_send_lock_desc, {lock.ConditionValue});
}

} // namespace Game
