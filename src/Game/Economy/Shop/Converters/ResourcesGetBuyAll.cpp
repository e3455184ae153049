#include "Game/Economy/Shop/Converters/ResourcesGetBuyAll.h"

#include "Engine/Scene/Template.h"
#include "Game/Data/Sections/InventoryContent.h"
#include "Game/Economy/Shop/Converters/ResourcesGetItem.h"
#include "Game/Economy/Widgets/RewardItemCell.h"
#include "Game/Keys/InventoryItems.h"
#include "Game/ResourceMap/Shared_UI/RewardItemCellSmall.h"
#include "Lumeno/Lumeno.h"
#include "Toolkit/HalvexTools/IntExtends.h"

namespace Game {

void ResourcesGetBuyAll::BuildView(const std::vector<Ref<ResourcesGetItem>>& orders)
{
    for (const Ref<ResourcesGetItem>& order : orders) {
        const Price& goods = order->HardReward();
        const auto cell = Instantiate<RewardItemCell>(*this, ResourceMap::Shared_UI::RewardItemCellSmall, *_cellsRoot);
        cell->BuildView(_inventoryContent->GetItem(goods.id).IconLink, IntExtends::ToFormatNumber(goods.WholeUnits()));
        _lines.push_back({order, cell->Object()});
    }
    _buyAllButton->BuildView(
        CalculatePrice(), [this] { HandleBuyAll(); }, "get_resources_all");
}

void ResourcesGetBuyAll::UpdateView()
{
    _buyAllButton->UpdatePrice(CalculatePrice());
    for (const auto& [order, cell] : _lines)
        cell->SetActive(!order->IsResolved());
}

Price ResourcesGetBuyAll::CalculatePrice() const
{
    Price sum{InventoryItems::Gem, 0};
    for (const Line& line : _lines)
        if (!line.order->IsResolved())
            sum.Add(line.order->HardPrice());
    return sum;
}

void ResourcesGetBuyAll::HandleBuyAll()
{
    Lumeno::trackClick("resources_get", "get_all");
    for (const Line& line : _lines)
        if (!line.order->IsResolved())
            line.order->HandleHardRewarded(*_buyAllButton);
}

} // namespace Game
