#include "Game/Economy/Shop/Converters/ResourcesGetItem.h"

#include "Game/Data/Sections/InventoryContent.h"
#include "Game/Economy/Hud/UIItemsFlightService.h"
#include "Game/Economy/Inventory/InventoryService.h"
#include "Game/Economy/Shop/ResourceConverterService.h"
#include "Game/Keys/AdsPlacements.h"
#include "Game/Keys/InventoryItems.h"
#include "Toolkit/HalvexTools/IntExtends.h"

namespace Game {

std::string_view ResourcesGetItem::AdPlacementOf(std::string_view itemId)
{
    return itemId == InventoryItems::Dollar ? AdsPlacements::REWARDED_GET_DOLLAR
                                            : AdsPlacements::REWARDED_GET_RESOURCES;
}

void ResourcesGetItem::BuildView(const Price& neededResource)
{
    const InventoryItem& item = _inventoryContent->GetItem(neededResource.id);
    for (const Ref<Image>& icon : _resourceIcons)
        icon->SetSprite(item.IconLink.Path());

    _hardReward = neededResource;
    _gemsButton->BuildView(
        HardPrice(), [this] { HandleHardRewarded(*_gemsButton); }, "get_" + item.AnalyticsShortName);
    ShowLacking();

    _adReward = _converter->CalculateAdReward(neededResource);
    _rewardedCountText->SetValue(IntExtends::ToFormatNumber(_adReward.value));
    _rewardedButton->BuildView([this] { HandleAdRewarded(); },
                               {std::string(AdPlacementOf(item.ItemId)), "ad_rewarded_get_" + item.AnalyticsShortName});
    SetEnoughState(false);
}

Price ResourcesGetItem::HardPrice() const
{
    return {InventoryItems::Gem,
            static_cast<float>(_converter->CalculateGemsAmount(_hardReward.id, _hardReward.value))};
}

void ResourcesGetItem::ShowLacking()
{
    const std::string amount = IntExtends::ToFormatNumber(_hardReward.WholeUnits());
    _mainCountText->SetValue(amount);
    _hardCountText->SetValue(amount);
    _gemsButton->UpdatePrice(HardPrice());
}

void ResourcesGetItem::SetEnoughState(bool enough)
{
    _isResolved = enough;
    _enoughRoot->SetActive(enough);
    _notEnoughRoot->SetActive(!enough);
}

void ResourcesGetItem::HandleHardRewarded(const Component& button)
{
    Grant(_hardReward, button, "hard");
    SetEnoughState(true);
    _onChanged.Emit();
}

void ResourcesGetItem::HandleAdRewarded()
{
    Grant(_adReward, *_rewardedButton, "ad");
    if (_hardReward.value > _adReward.value) {
        _hardReward.value -= _adReward.value;
        ShowLacking();
    } else {
        SetEnoughState(true);
    }
    _onChanged.Emit();
}

void ResourcesGetItem::Grant(const Price& reward, const Component& button, std::string_view placement)
{
    UIItemFlightData flight{.ItemId = reward.id,
                            .AdditionalValue = reward.WholeUnits(),
                            .ValueBefore = _inventory->GetBalance(reward.id),
                            .StartPointPosition = button.Object().Position(),
                            .FixedItemsCount = 5,
                            .SoundType = FlightSoundType::Receive};
    // The popup has no counters for goods.
    if (_inventoryContent->GetRewardType(reward.id) == InventoryType::Resource)
        flight.OverrideReceiverId = InventoryItems::Gem;
    _flights->CreateItemFlight(flight);
    _inventory->Add(reward, placement);
}

} // namespace Game
