/*
 * Turns an item id into an offer and, once it is paid for, into drops in the world. The amount is
 * fixed before the popup opens, and the claim handler carries it through to the drops. Money is
 * sized by the highest cost on record, other goods by how many of them a video's gem price would
 * buy. On a claim the drops come first, then the caller's callback, and then the popup closes and
 * an interstitial is asked for.
 */
#include "Game/Story/InstantOffers/InstantOfferPopupService.h"

#include "Engine/Core/Random.h"
#include "Engine/Core/Rounding.h"
#include "Game/Data/Sections/AdsContent.h"
#include "Game/Data/Sections/InstantOffersContent.h"
#include "Game/Data/Sections/InventoryContent.h"
#include "Game/Economy/Ads/AdsManagerService.h"
#include "Game/Economy/Inventory/CostHistoryService.h"
#include "Game/Keys/AdsPlacements.h"
#include "Game/Keys/InventoryItems.h"
#include "Game/ResourceMap/Shared_UI/InstantOfferPopup.h"
#include "Game/Services/Analytics/AnalyticsContextService.h"
#include "Game/Services/Screens/UIService.h"
#include "Game/Story/InstantOffers/InstantOfferPopup.h"
#include "Game/World/Drops/DropItemService.h"
#include "Game/World/Player/PlayerService.h"
#include "Lumeno/Lumeno.h"

#include <cmath>

namespace Game {
namespace {

constexpr int FewestDrops = 15;
constexpr int MostDrops = 17;
// At his feet a drop would count as arrived before it has flown.
constexpr float BurstHeight = 1;
// More money than this is rounded up to a multiple of it.
constexpr float RoundSum = 100;

} // namespace

InstantOfferPopupService::InstantOfferPopupService(UIService& ui, const InventoryContent& inventoryContent,
                                                   AnalyticsContextService& analyticsContext, AdsManagerService& ads,
                                                   const PlayerService& player, DropItemService& drops,
                                                   const CostHistoryService& costHistory,
                                                   const InstantOffersContent& content, const AdsContent& adsContent)
    : _ui(ui),
      _inventoryContent(inventoryContent),
      _analyticsContext(analyticsContext),
      _ads(ads),
      _player(player),
      _drops(drops),
      _costHistory(costHistory),
      _content(content),
      _adsContent(adsContent)
{
}

void InstantOfferPopupService::ShowInstantOfferPopup(const std::string& offerReward,
                                                     std::function<void()> onRewardClaimed)
{
    const InventoryItem& item = _inventoryContent.GetItem(offerReward);
    // Worked out once and copied into the handler, so a claim hands out what the popup showed,
    // even if the cost history has moved on since.
    const Price reward{offerReward, static_cast<float>(CalculateRewardAmount(offerReward))};
    const std::string placement(item.Type == InventoryType::Resource ? AdsPlacements::REWARDED_INSTANT_RESOURCE_OFFER
                                                                     : AdsPlacements::REWARDED_INSTANT_OFFER);
    const auto build = [=, this, &item](InstantOfferPopup& popup) {
        popup.BuildView(reward, placement, item.AnalyticsShortName, [=, this, &popup](const std::string& paymentKind) {
            CreateMoneyReward(reward, paymentKind);
            onRewardClaimed();
            popup.Close(false);
            _ads.ShowInterstitial(AdsPlacements::INTERSTITIAL_POPUP_CLOSED);
        });
    };
    _ui.Show<InstantOfferPopup>(*this, {UIScreenType::InstantOffer, ResourceMap::Shared_UI::InstantOfferPopup}, build);
    Lumeno::trackRewardedOffer(placement, _analyticsContext.Json(), Lumeno::LMEventLimit::Enabled);
}

int InstantOfferPopupService::CalculateRewardAmount(const std::string& itemId) const
{
    const float videosWorth = static_cast<float>(_adsContent.SkipRewardAdsPriceInGems);
    const float amount =
        itemId == InventoryItems::Dollar ? MoneyAmount() : videosWorth / _inventoryContent.GetItem(itemId).CostInGems;
    // Rounded down, then lifted to the minimum: if a video is worth 10 gems and an item costs 4,
    // 2.5 becomes 2, and a MinimumCount of 3 makes it 3.
    return std::max(FloorToInt(amount), _content.MinimumCount);
}

float InstantOfferPopupService::MoneyAmount() const
{
    const auto& highestPrices = _costHistory.MaxCostCurrencyReceivers();
    const auto highest = highestPrices.find(InventoryItems::Dollar);
    // Without a dollar price on record this is 0, which the caller lifts to MinimumCount.
    const float amount = highest == highestPrices.end() ? 0 : _content.PriceMultiplier * highest->second;
    // With a multiplier of 0.5, a highest price of 450 gives 225, which becomes 300. An amount of
    // 80 stays 80.
    return amount > RoundSum ? std::ceil(amount / RoundSum) * RoundSum : amount;
}

void InstantOfferPopupService::CreateMoneyReward(const Price& price, const std::string& placement)
{
    int left = RoundToInt(price.value);
    // No more pieces than units, so a share is at least 1: 10 units make 10 drops of 1. Nothing to
    // give means no pieces, and the return below keeps the division from a zero.
    int pieces = std::min(Random::RangeInclusive(FewestDrops, MostDrops), left);
    if (pieces <= 0)
        return;
    // A share that was rounded up uses the goods up before the last piece.
    const int share = RoundToInt(static_cast<double>(left) / pieces);
    // Runs on what is left, not on the pieces: 40 in 15 pieces gives a share of 3, so 13 drops of
    // 3 and one of 1 end it after 14.
    for (; left > 0; --pieces) {
        // The last piece takes what a share rounded down leaves over: 100 in 16 pieces is 15 drops
        // of 6 and one of 10.
        const int value = pieces == 1 ? left : std::min(share, left);
        CreateMoney(price.id, value, placement);
        left -= value;
    }
}

void InstantOfferPopupService::CreateMoney(const std::string& itemId, int value, const std::string& placement)
{
    _drops.FlyToPlayer(
        {_player.FollowedPosition() + Axis::Up * BurstHeight, {itemId, static_cast<float>(value)}, placement});
}

} // namespace Game
