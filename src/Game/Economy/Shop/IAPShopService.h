#pragma once

#include "Engine/Container/Container.h"
#include "Game/Data/Values/RewardItem.h"

#include <set>

namespace Game {

class IAPShopPopupPresenter;
class InventoryService;
class PurchaseFlowService;
class RewardClaimUIPresenter;
struct BankContent;
struct OffersContent;
struct ProductsContent;
struct PurchaseStatusInfo;
struct ResourcesGetContent;

/// Hands out what the shop sells: the products on its cards, the pack of the get-resources popup, and the chain of
/// expedition goods. Any other product is handed out by whoever sells it.
class IAPShopService final : public BaseDisposable, public IInitializable {
public:
    IAPShopService(InventoryService& inventory, PurchaseFlowService& purchases, RewardClaimUIPresenter& rewardClaim,
                   IAPShopPopupPresenter& shopPopup, const BankContent& bank, const ProductsContent& products,
                   const ResourcesGetContent& resourcesGet, const OffersContent& offers);

    void Initialize() override;

    /// Asks the store. `placement` is for analytics.
    void PurchaseIAP(const std::string& id, const std::string& placement);

    /// Hands out what the caller has taken the price for.
    void PurchaseNonIAP(const std::vector<RewardItem>& rewards, std::string_view placement);

private:
    void HandlePurchased(const PurchaseStatusInfo& purchase);
    std::vector<RewardInfo> RewardsDueFor(const PurchaseStatusInfo& purchase) const;

    InventoryService& _inventory;
    PurchaseFlowService& _purchases;
    RewardClaimUIPresenter& _rewardClaim;
    IAPShopPopupPresenter& _shopPopup;
    const ProductsContent& _products;
    std::set<std::string> _productIDs;
};

} // namespace Game
