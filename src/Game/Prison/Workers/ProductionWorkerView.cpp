/*
 * Feeds a worker's animator. Speed comes in through the subscription that BuildView makes, while
 * working and carrying are set by callers. BuildView has to come first, because it fills _mover,
 * which CurrentSpeed and NpcMoverView dereference.
 */
#include "Game/Prison/Workers/ProductionWorkerView.h"

#include "Game/World/Characters/CurrencyCollectorView.h"
#include "Game/World/Player/ItemCarryingEntity.h"

namespace Game {

namespace {

constexpr NameHash Speed("Speed");
constexpr NameHash IsWorking("IsWorking");
constexpr NameHash HasBoxes("HasBoxes");

} // namespace

void ProductionWorkerView::BuildView(float moveSpeed, float workerProducingTime)
{
    _workerProducingTime = workerProducingTime;
    _mover = Object().GetComponent<Game::NpcMoverView>();
    _mover->Init(moveSpeed);
    _mover->Speed().Subscribe(*this, [this](float speed) { _animator->SetFloat(Speed, speed); });
    SetCarrying(false);
    if (_currencyCollectorView)
        _currencyCollectorView->BuildView();
}

void ProductionWorkerView::SetWorking(bool isWorking)
{
    _animator->SetBool(IsWorking, isWorking);
}

void ProductionWorkerView::SetCarrying(bool isCarrying)
{
    _animator->SetBool(HasBoxes, isCarrying);
    if (_carriedItem)
        _carriedItem->SetActive(isCarrying);
}

void ProductionWorkerView::SetCarryItems(const ObservableList<CarryItemData>& items)
{
    // This writes the same flag as SetCarrying, so the later of the two wins. A count of 0 lowers
    // his arms, 1 or more raises them.
    items.OnCountChanged().Subscribe(*this, [this](int count) { _animator->SetBool(HasBoxes, count > 0); });
}

void ProductionWorkerView::CollectDropItem(const Price& price, std::string_view analyticsPlacement)
{
    // The text is copied, so the event doesn't depend on the caller's buffer.
    _onDropCollected.Emit({price, std::string(analyticsPlacement)});
}

} // namespace Game
