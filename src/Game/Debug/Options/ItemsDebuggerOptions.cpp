#include "Game/Debug/Options/ItemsDebuggerOptions.h"

#include "Engine/Core/Log.h"
#include "Game/Base/CheatFlags.h"
#include "Game/Data/Sections/InventoryContent.h"
#include "Game/Debug/Console/DebugConsole.h"
#include "Game/Economy/Inventory/InventoryService.h"
#include "Game/Prison/Expeditions/Crew/ExpeditionWorkersBoxEntity.h"
#include "Game/World/Guide/AttentionService.h"
#include "Game/World/Levels/EntitySearchService.h"

#include <fmt/format.h>

namespace Game {

namespace {

constexpr const char* Dollar = "Dollar";
constexpr const char* Gem = "Gem";

} // namespace

ItemsDebuggerOptions::ItemsDebuggerOptions(const InventoryContent& content, InventoryService& inventory,
                                           AttentionService& attention, const EntitySearchService& entities,
                                           DebugConsole& console)
    : _inventory(inventory),
      _attention(attention),
      _entities(entities),
      _console(console),
      _resources(content.GetRewardsIdsByType(InventoryType::Resource))
{
}

void ItemsDebuggerOptions::Describe(OptionList& list)
{
    list.In("Add Money", 0).Number("Money", _money);
    list.In("Add Money", 1).Button("AddMoney", [this] { AddAndTell(Dollar, _money); });
    list.In("Add Hard", 0).Number("Hard", _hard);
    list.In("Add Hard", 1).Button("AddHard", [this] { AddAndTell(Gem, _hard); });

    list.In("Items", 0).Index("ResId", _resId, _resources.size());
    list.In("Items", 0).Value("Res", [this] { return _resources.empty() ? "" : Res(); });
    list.In("Items", 1).Number("ResValue", _resValue);
    list.In("Items", 2).Button("AddSelectedItem", [this] { AddAndTell(Res(), _resValue); });
    list.In("Items", 3).Button("NavigateToSelectedItem", [this] { _attention.NavigateAndFocus(Res()); });
    list.In("Items", 4).Button("AddSelectedItemToExpeditionBox", [this] { AddSelectedItemToExpeditionBox(); });
    list.In("Items", 5).Button("AddAllItems", [this] {
        for (const std::string& item : AllItems())
            Add(item, _resValue);
    });
    list.In("Items", 6).Button("ResetAllItems", [this] {
        for (const std::string& item : AllItems())
            if (_inventory.HasItem(item))
                Add(item, -_inventory.GetBalance(item));
    });
    list.In("Items", 7).Switch("DynamicInstantOfferLogs", CheatFlags::DynamicInstantOfferLogs);
}

std::vector<std::string> ItemsDebuggerOptions::AllItems() const
{
    std::vector<std::string> items{Dollar, Gem};
    items.insert(items.end(), _resources.begin(), _resources.end());
    return items;
}

void ItemsDebuggerOptions::Add(std::string_view itemId, int amount)
{
    _inventory.ApplyItemChange(itemId, amount, "debug");
}

void ItemsDebuggerOptions::AddAndTell(std::string_view itemId, int amount)
{
    Add(itemId, amount);
    _console.Tell(fmt::format("{} is now {}", itemId, _inventory.GetBalance(itemId)));
}

void ItemsDebuggerOptions::AddSelectedItemToExpeditionBox()
{
    auto* box = _entities.GetSingleEntityOrNull<ExpeditionWorkersBoxEntity>(TargetType::ExpeditionWorkersBox);
    if (box && box->View())
        box->ForceAddItem(Res(), _resValue);
    else
        Log::Warning("Box not found, you need to go to an expedition");
}

} // namespace Game
