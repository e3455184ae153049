#pragma once

#include "Engine/Core/BaseDisposable.h"
#include "Game/Base/Prelude.h"

#include <functional>
#include <string>

namespace Game {

class AdsManagerService;
class AnalyticsContextService;
class CostHistoryService;
class DropItemService;
class PlayerService;
class UIService;
struct AdsContent;
struct InstantOffersContent;
struct InventoryContent;
struct Price;

/// Decides how much a parcel holds, opens its popup, and hands out the goods.
class InstantOfferPopupService final : public BaseDisposable {
public:
    InstantOfferPopupService(UIService& ui, const InventoryContent& inventoryContent,
                             AnalyticsContextService& analyticsContext, AdsManagerService& ads,
                             const PlayerService& player, DropItemService& drops, const CostHistoryService& costHistory,
                             const InstantOffersContent& content, const AdsContent& adsContent);

    /// `onRewardClaimed` is not called if the player closes it.
    void ShowInstantOfferPopup(const std::string& offerReward, std::function<void()> onRewardClaimed);

    /// Of goods, what a video is worth. Of money, a share of the dearest pay spot so far.
    int CalculateRewardAmount(const std::string& itemId) const;

    /// A burst of drops that fly to the warden. His saved inventory has them from this frame on.
    void CreateMoneyReward(const Price& price, const std::string& placement);

private:
    float MoneyAmount() const;
    void CreateMoney(const std::string& itemId, int value, const std::string& placement);

    UIService& _ui;
    const InventoryContent& _inventoryContent;
    AnalyticsContextService& _analyticsContext;
    AdsManagerService& _ads;
    const PlayerService& _player;
    DropItemService& _drops;
    const CostHistoryService& _costHistory;
    const InstantOffersContent& _content;
    const AdsContent& _adsContent;
};

} // namespace Game
