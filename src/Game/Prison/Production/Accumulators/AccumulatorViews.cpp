/*
 * Shows a store's goods icon and its count against the capacity, which BuildView must set before
 * UpdateAmount, or the limit is 0.
 */
#include "Game/Prison/Production/Accumulators/AccumulatorViews.h"

#include "Game/Prison/Production/Tooltips/GoodsLabels.h"

namespace Game {

void ItemsAccumulatorView::BuildView(int inputCapacity, const std::string& targetItemId)
{
    _inputCapacity = inputCapacity;
    _icon->SetSprite(GoodsIcon(*_inventoryContent, targetItemId));
}

void ItemsAccumulatorView::UpdateAmount(int stored)
{
    _amount->SetValue(GoodsCount(stored), {GoodsCount(_inputCapacity)});
}

} // namespace Game
