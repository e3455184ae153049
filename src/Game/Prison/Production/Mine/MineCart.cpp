/*
 * Keeps a mine cart's animation, its shelf of ore and the player's hands in step. The shelf holds
 * the count, and each change made here or by a taken stone is drawn as a fill level. The player
 * may take ore only while the cart stands still and his hands have room. Initialize must run
 * first, since it creates the shelf that the other methods use.
 */
#include "Game/Prison/Production/Mine/MineCart.h"

#include "Engine/Core/Rounding.h"
#include "Engine/Core/Waits.h"
#include "Engine/Scene/SceneObject.h"
#include "Game/Data/Map/ShelfConfig.h"
#include "Game/Data/Sections/MineContent.h"
#include "Game/Prison/Rooms/Supply/ShelfEntity.h"
#include "Game/World/Player/ItemCarryingEntity.h"
#include "Game/World/Player/PlayerService.h"
#include "Game/World/Player/PlayerView.h"

namespace Game {

// With 4 stones, 1 gives index 0, the fullest, and 0.5 gives index 2. At 0 the index is 4, past
// the end, so none is shown.
void MineCartView::SetFilledPercent(float percent)
{
    const int shown = RoundToInt((1 - percent) * static_cast<float>(_stones.size()));
    for (int index = 0; index < std::ssize(_stones); ++index)
        _stones[index]->SetActive(index == shown);
}

MineCart::MineCart(MineCartView& view, const ShelfConfig& shelf, CarryType carryType, int cartItemsCount)
    : _view(view), _shelfConfig(shelf), _carryType(carryType), _cartItemsCount(cartItemsCount)
{
}

MineCart::~MineCart() = default;

void MineCart::Initialize()
{
    _view->Triggerable().BuildView();
    // Whoever leaves the zone loses the ore in his hands. The view is tested first because
    // PlayersHands() goes through it.
    _view->Triggerable().IsTriggeredByPlayer().Subscribe(*this, [this](bool isInside) {
        if (!isInside && _player->PlayerView())
            PlayersHands().ClearItemsByType(_carryType);
    });

    _shelf = Spawn<ShelfEntity>(_shelfConfig, 1, _carryType, _cartItemsCount);
    _shelf->SetTooltipVisibleState(false);
    _shelf->OnItemProvided().SubscribeStartingWith(*this, [this] { ShowFill(); });

    PlayersHands().AddItemsLimitByType(_carryType, _content->MaxStonesInHands);
    PlayersHands().Items().OnCountChanged().Subscribe(*this, [this](int) { UpdateShelfInteraction(); });
    UpdateShelfInteraction();
}

bool MineCart::HasItems() const
{
    return !_shelf->IsEmpty();
}

bool MineCart::TryTakeStone()
{
    // Read before the stone is provided: once the last one is gone, the answer would be false.
    const bool hasStone = HasItems();
    _shelf->ProvideItem();
    return hasStone;
}

Task<> MineCart::SetWorkingStateAsync(bool isWorking)
{
    _view->SetWorkingState(isWorking);
    _isWorking = isWorking;
    if (!isWorking && !HasItems()) {
        // _isWorking is already false while the full cart rolls out, so this flag alone keeps the
        // shelf closed if the player's hands change meanwhile.
        _isRollingOut = true;
        RefillCart();
        co_await Until([this] { return _view->IsIdle(); });
        _isRollingOut = false;
    }
    UpdateShelfInteraction();
    _shelf->SetTooltipVisibleState(!isWorking);
}

void MineCart::RefillCart()
{
    _shelf->ReceiveItems(_cartItemsCount);
    ShowFill();
}

void MineCart::ShowFill()
{
    _view->SetFilledPercent(InverseLerp(0, _cartItemsCount, _shelf->ItemsCount().Value()));
}

void MineCart::UpdateShelfInteraction()
{
    _shelf->SetInteractionState(!_isWorking && !_isRollingOut && PlayersHands().CanAddItem(_carryType));
}

ItemCarryingEntity& MineCart::PlayersHands() const
{
    return _player->PlayerView()->ItemCarryingEntity();
}

} // namespace Game
