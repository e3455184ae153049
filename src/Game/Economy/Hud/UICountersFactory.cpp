/*
 * Turns item ids into counter views. The type of an item picks the template, the new instance is
 * named and filled, and a finished list is put in the order of the content. Popups use the same
 * path, with counters that are not interactable, so an item of an unfit type throws there too.
 */
#include "Game/Economy/Hud/UICountersFactory.h"

#include "Engine/Scene/Template.h"
#include "Game/Data/Sections/InventoryContent.h"
#include "Game/Economy/Hud/Counters.h"
#include "Game/ResourceMap/Shared_UI/CurrencyCounterHud.h"
#include "Game/ResourceMap/Shared_UI/EnergyCounterHud.h"
#include "Game/ResourceMap/Shared_UI/ResourceCounterHud.h"

namespace Game {

namespace {

const AssetLink<Template>& TemplateOf(const InventoryItem& item)
{
    switch (item.Type) {
    case InventoryType::Currency: return ResourceMap::Shared_UI::CurrencyCounterHud;
    case InventoryType::Resource: return ResourceMap::Shared_UI::ResourceCounterHud;
    case InventoryType::Energy: return ResourceMap::Shared_UI::EnergyCounterHud;
    default:
        throw std::out_of_range("'" + item.ItemId + "' has no counter: only currencies, resources and energy have");
    }
}

} // namespace

CounterBaseHud& UICountersFactory::CreateCounter(SceneObject& root, std::string_view itemId, bool interactable) const
{
    const InventoryItem& item = _inventoryContent.GetItem(itemId);
    // `TemplateOf` throws before anything is instantiated, so an unfit item leaves no half-built
    // view under `root`.
    CounterBaseHud& counter = *Instantiate<CounterBaseHud>(root, TemplateOf(item), root);
    counter.Object().SetName(item.ItemId + "Counter");
    counter.BuildView(item, interactable);
    return counter;
}

std::vector<Ref<CounterBaseHud>>
UICountersFactory::CreateCounters(SceneObject& root, const std::vector<std::string>& itemIds, bool interactable) const
{
    std::vector<Ref<CounterBaseHud>> counters;
    for (const std::string& itemId : itemIds)
        counters.emplace_back(CreateCounter(root, itemId, interactable));
    SortCounters(counters);
    return counters;
}

void UICountersFactory::CreatePopupCounters(SceneObject& root, const std::vector<std::string>& itemsToShow) const
{
    // The returned references are dropped, as the views hang under `root` and need no other
    // holder.
    CreateCounters(root, itemsToShow, false);
}

void UICountersFactory::SortCounters(const std::vector<Ref<CounterBaseHud>>& counters) const
{
    // The index moves on only when a counter is found, so ids without a counter leave no gaps:
    // with the order Gem, Dollar, XP and counters for Dollar and XP alone, these get 0 and 1.
    int index = 0;
    for (const std::string& itemId : _inventoryContent.ItemsCounterSorting)
        if (const auto counter = std::ranges::find(counters, itemId, &CounterBaseHud::ItemId);
            counter != counters.end())
            (*counter)->Object().SetSiblingIndex(index++);
}

} // namespace Game
