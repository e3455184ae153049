#include "Game/Economy/Shop/Converters/ResourcesGetPopup.h"

#include "Game/Data/Values/Cost.h"
#include "Game/Economy/Inventory/InventoryService.h"
#include "Game/Economy/Shop/Converters/ResourcesGetItem.h"
#include "Game/Economy/Shop/ResourceConverterService.h"
#include "Game/Economy/Widgets/PlayInTurn.h"
#include "Game/Services/Analytics/AnalyticsContextService.h"
#include "Lumeno/Lumeno.h"

#include <set>

namespace Game {

void ResourcesGetPopup::BuildView(const Cost& cost)
{
    BuildFrame();
    std::set<std::string_view> videos;
    for (const Price& price : cost.Price)
        if (TryCreateBuyOrder(price))
            videos.insert(ResourcesGetItem::AdPlacementOf(price.id));
    for (const std::string_view placement : videos)
        Lumeno::trackRewardedOffer(placement, _analyticsContext->Json(), Lumeno::LMEventLimit::Enabled);
    BuildExtras();
    OnShow();
}

bool ResourcesGetPopup::TryCreateBuyOrder(const Price& price)
{
    if (price.value <= 0 || !_inventory->IsConvertable(price.id) || _converter->CostInGemsOf(price.id) <= 0)
        return false;
    const auto row = Instantiate<ResourcesGetItem>(*this, _itemTemplate, *_itemsRoot);
    row->BuildView(price);
    _rows.push_back(row);
    return true;
}

void ResourcesGetPopup::OnShow()
{
    PopupWithCounters::OnShow();
    const std::vector<Ref<SceneObject>> rows(_itemsRoot->Children().begin(), _itemsRoot->Children().end());
    PlayInTurn(*this, rows, DynamicSequenceType::Show, _delayBeforeItems, _delayBetweenItems);
}

} // namespace Game
