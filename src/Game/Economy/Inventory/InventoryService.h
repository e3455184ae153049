#pragma once

#include "Engine/Core/Subject.h"
#include "Game/Base/Guard.h"
#include "Game/Base/ILevelStateFixer.h"
#include "Game/Data/Saved/InventorySaveData.h"
#include "Game/Economy/Inventory/InventoryChangeInfo.h"
#include "Game/Services/Saves/SaveRecord.h"

#include <map>
#include <memory>
#include <vector>

namespace Game {

class Cost;
class IITem;
class ITutorialProgress;
class ServerTimeService;
struct GeneralContent;
struct InventoryContent;
struct Price;
struct RewardInfo;

/// Owns every balance: money, gems, resources, energy, experience. A balance stays between 0 and the largest `int`.
/// An id that the content does not list is an error everywhere.
///
/// `placement` tells analytics where a change happened: "building", "level_up".
class InventoryService final : public BaseDisposable, public ILevelStateFixer {
public:
    InventoryService(CustomPrefs& prefs, const GeneralContent& general, const InventoryContent& content,
                     ITutorialProgress& tutorial, ServerTimeService& serverTime);
    ~InventoryService() override;

    /// Hands out the starting amounts of items that the save does not know yet.
    void FixState() override;

    int GetBalance(std::string_view id) const;
    bool HasItem(std::string_view id) const { return GetBalance(id) > 0; }
    bool WasItemEverReceived(std::string_view id) const;
    /// When the next unit of energy comes, in Unix seconds of server time. 0 if it is full. Throws for other items.
    int64_t GetNextRestore(std::string_view id) const;

    /// Fractions count here: 10 is not enough for 10.5.
    bool IsEnoughResourcesToBuy(const Price& price) const;
    bool IsEnoughResourcesToBuy(const Cost& cost) const;

    /// Whether the tutorial has come far enough for that. See `InventoryItem`.
    bool IsSearchable(std::string_view id) const;
    bool IsConvertable(std::string_view id) const;
    bool IsCraftable(std::string_view id) const;

    /// These two drop fractions. A shortfall is not refused: ask `IsEnoughResourcesToBuy` first.
    void Add(const Price& price, std::string_view placement);
    void Subtract(const Price& price, std::string_view placement);
    /// For what has left its source and flies to the player. It is added when the guard is let go of, however that
    /// comes about; the saves count it from now on, so that a kill loses nothing. Not for what another save still
    /// holds.
    [[nodiscard]] Guard AddOnArrival(const Price& price, std::string_view placement);
    /// How much such guards hold of an item.
    int64_t GetIncoming(const std::string& id) const;

    void ApplyItemChange(std::string_view id, int change, std::string_view placement);

    void ClaimRewards(const std::vector<RewardInfo>& rewards, std::string_view placement);
    /// Takes all of it, and forgets that it was ever received.
    void RemoveItemFromInventory(std::string_view id, std::string_view placement);

    /// Once for every change, even one by 0. Energy that comes back is not told: poll for it.
    const Subject<InventoryChangeInfo>& OnBalanceChanged() const { return _onBalanceChanged; }

private:
    IITem& Item(std::string_view id) const;
    bool IsPast(const std::string& segment) const;
    void Apply(std::string_view id, int64_t change, std::string_view placement);
    /// A clock that was ahead has left some in the future. Energy would wait for them, for years perhaps.
    void BringStampsBackToNow();

    void Mirror(InventorySaveData& record) const;

    const GeneralContent& _general;
    const InventoryContent& _content;
    ITutorialProgress& _tutorial;
    ServerTimeService& _serverTime;
    /// What he has, and by item what is on its way to him. The record holds the sum.
    InventorySaveData _owned;
    std::map<std::string, int64_t> _incoming;
    SaveRecord<InventorySaveData> _save;
    std::map<std::string, std::unique_ptr<IITem>, std::less<>> _items;
    Subject<InventoryChangeInfo> _onBalanceChanged{*this};
};

} // namespace Game
