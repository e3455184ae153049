#pragma once

#include "Engine/Container/Inject.h"
#include "Game/Economy/Shop/Offers/BaseOfferTracker.h"

namespace Game {

class InventoryService;
struct ProductsContent;
struct RewardInfo;

/// An offer is used up once the player has received the lasting item of its product, in whatever way. One without such
/// an item never is.
class InventoryRewardOfferTracker final : public BaseOfferTracker {
public:
    explicit InventoryRewardOfferTracker(const OfferConfig& config);

    bool WasOfferPurchased() const override;

private:
    Inject<InventoryService> _inventory;
    Inject<const ProductsContent> _products;
    const RewardInfo* _lastingReward = nullptr;
};

} // namespace Game
