/*
 * Holds each balance in two forms: `_items` has the live objects that work it out, and `_owned`
 * the records to be saved. Adding, subtracting, claiming and arriving all end in `Apply`, which
 * updates both, marks the save and then tells the listeners. What is still on its way stays apart
 * in `_incoming`, and `Mirror` adds it to the saved record alone, so the balance does not show it
 * yet.
 */
#include "Game/Economy/Inventory/InventoryService.h"

#include "Game/Base/SaturatingMath.h"
#include "Game/Data/Sections/GeneralContent.h"
#include "Game/Data/Sections/InventoryContent.h"
#include "Game/Data/Values/Cost.h"
#include "Game/Economy/Inventory/IITem.h"
#include "Game/Services/Cloud/ServerTimeService.h"
#include "Game/Services/Saves/ITutorialProgress.h"

namespace Game {

InventoryService::InventoryService(CustomPrefs& prefs, const GeneralContent& general, const InventoryContent& content,
                                   ITutorialProgress& tutorial, ServerTimeService& serverTime)
    : _general(general),
      _content(content),
      _tutorial(tutorial),
      _serverTime(serverTime),
      _save(prefs, PrefsKeys::INVENTORY, [this](InventorySaveData& record) { Mirror(record); })
{
    _owned = _save.Read();
    for (const InventoryItem& item : content.Items) {
        const auto saved = _owned.Items.find(item.ItemId);
        // An item without a record starts from an empty one, but is not entered in `_owned`.
        // `FixState` relies on that to tell new items from spent ones.
        const InventoryItemData data = saved == _owned.Items.end() ? InventoryItemData() : saved->second;
        // The created object may keep a reference to `item`, so the content's list must outlive
        // this service and stay in place.
        if (!_items.emplace(item.ItemId, IITem::Create(item, data, serverTime)).second)
            throw std::invalid_argument("The section Inventory lists the item '" + item.ItemId + "' twice.");
    }
    serverTime.Synchronizations().Subscribe(*this, [this](int count) {
        if (count > 0)
            BringStampsBackToNow();
    });
}

// Defined here because destroying the items needs the full `IITem`, which the header only
// declares.
InventoryService::~InventoryService() = default;

void InventoryService::FixState()
{
    for (const Price& price : _general.InitialMoneyAmount) {
        // Asks for a record, not for a balance: a player who has spent all of his starting money
        // has a record with 0 and gets nothing again. `Add` writes the record, so a second call
        // changes nothing.
        if (!_owned.Items.contains(price.id))
            Add(price, "initial");
    }
}

int InventoryService::GetBalance(std::string_view id) const
{
    return Item(id).Balance();
}

bool InventoryService::WasItemEverReceived(std::string_view id) const
{
    return Item(id).WasItemEverReceived();
}

int64_t InventoryService::GetNextRestore(std::string_view id) const
{
    return Item(id).NextRestore();
}

bool InventoryService::IsEnoughResourcesToBuy(const Price& price) const
{
    // As doubles, for a float would round a large balance up.
    return static_cast<double>(price.value) <= GetBalance(price.id);
}

bool InventoryService::IsEnoughResourcesToBuy(const Cost& cost) const
{
    // A cost without prices can always be paid.
    return std::ranges::all_of(cost.Price, [this](const Price& price) { return IsEnoughResourcesToBuy(price); });
}

bool InventoryService::IsSearchable(std::string_view id) const
{
    const std::string& gate = _content.GetItem(id).SearchableAfter;
    return gate.empty() || IsPast(gate);
}

bool InventoryService::IsConvertable(std::string_view id) const
{
    const std::string& gate = _content.GetItem(id).ConvertableAfter;
    return gate.empty() || IsPast(gate);
}

bool InventoryService::IsCraftable(std::string_view id) const
{
    const std::string& gate = _content.GetItem(id).CraftableAfter;
    // An empty gate means the opposite of what it means in the two methods above: without one, the
    // item is never craftable.
    return !gate.empty() && IsPast(gate);
}

void InventoryService::Add(const Price& price, std::string_view placement)
{
    Apply(price.id, price.WholeUnits(), placement);
}

void InventoryService::Subtract(const Price& price, std::string_view placement)
{
    // Widened before the minus, so that the negation cannot overflow an `int`.
    Apply(price.id, -int64_t{price.WholeUnits()}, placement);
}

Guard InventoryService::AddOnArrival(const Price& price, std::string_view placement)
{
    Item(price.id); // An unknown id is to fail here, not at the arrival.
    _incoming[price.id] += price.WholeUnits();
    // The balance has not changed, but the record has to be written with the new sum.
    _save.MarkEdited();
    // The guard may outlive the caller's arguments, so it takes the price and a copy of the
    // placement text along.
    return MakeGuard(*this, [this, price, placement = std::string(placement)] {
        // Taken off before `Add`, whose listeners would otherwise find the amount in both places.
        // With 10 owned and 5 on the way the record says 15; after the arrival the balance is 15,
        // nothing is on the way, and the record still says 15.
        _incoming[price.id] -= price.WholeUnits();
        Add(price, placement);
    });
}

int64_t InventoryService::GetIncoming(const std::string& id) const
{
    const auto incoming = _incoming.find(id);
    return incoming == _incoming.end() ? 0 : incoming->second;
}

void InventoryService::ApplyItemChange(std::string_view id, int change, std::string_view placement)
{
    Apply(id, change, placement);
}

void InventoryService::ClaimRewards(const std::vector<RewardInfo>& rewards, std::string_view placement)
{
    for (const RewardInfo& reward : rewards)
        Apply(reward.ID, reward.Value, placement);
}

void InventoryService::RemoveItemFromInventory(std::string_view id, std::string_view placement)
{
    // A balance of 0 is not announced as a change.
    if (HasItem(id))
        Apply(id, -GetBalance(id), placement);
    // Has to follow `Apply`, which stamps the item as received. The record stays in `_owned`, so
    // `FixState` does not hand out the starting amount again.
    _owned.Items[std::string(id)] = Item(id).ResetReceivedStatus();
    _save.MarkEdited();
}

IITem& InventoryService::Item(std::string_view id) const
{
    const auto found = _items.find(id);
    if (found == _items.end())
        throw std::out_of_range(fmt::format("The section Inventory has no item '{}'.", id));
    return *found->second;
}

bool InventoryService::IsPast(const std::string& segment) const
{
    return _tutorial.IsTutorialSegmentCompleted("Main", segment);
}

void InventoryService::Apply(std::string_view id, int64_t change, std::string_view placement)
{
    IITem& item = Item(id);
    const std::string itemId(id);
    // Read before the change. For energy this includes the units that have come back since the
    // last one, so they do not show up as part of the change.
    const int old = item.Balance();
    const InventoryItemData data = item.Apply(change);
    _owned.Items[itemId] = data;
    _save.MarkEdited();
    // The difference is what really happened: a balance of 3 changed by -5 reports -3. It is sent
    // last, so listeners that ask for the balance get the new one.
    _onBalanceChanged.Emit({itemId, old, data.Amount, data.Amount - old, std::string(placement)});
}

void InventoryService::BringStampsBackToNow()
{
    const int64_t now = _serverTime.TimeStamp();
    for (const InventoryItem& item : _content.Items) {
        auto owned = _owned.Items.find(item.ItemId);
        // Items without a record, or with a stamp that is not ahead, need nothing.
        if (owned == _owned.Items.end() || owned->second.TimeStampLastRestore <= now)
            continue;
        owned.value().TimeStampLastRestore = now;
        // The live object has its own copy of the data, so correcting the record alone would not
        // reach it. It is made anew, and any reference to the old one ends here. No balance change
        // is announced.
        _items[item.ItemId] = IITem::Create(item, owned->second, _serverTime);
        _save.MarkEdited();
    }
}

void InventoryService::Mirror(InventorySaveData& record) const
{
    // Starts from a fresh copy each time, so amounts on their way are not added twice over several
    // saves.
    record = _owned;
    for (const auto& [id, amount] : _incoming) {
        // Entries stay in the map at 0 after an arrival.
        if (amount <= 0)
            continue;
        InventoryItemData& data = record.Items[id];
        data.Amount = SaturateToInt(std::max(data.Amount, 0) + amount);
        // With a stamp of 0, an item saved while on its way would load as never received.
        if (data.TimeStampLastRestore == 0)
            data.TimeStampLastRestore = _serverTime.TimeStamp();
    }
}

} // namespace Game
