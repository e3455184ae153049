#include "Game/Economy/Ads/DisableInterstitialService.h"

#include "Engine/Core/Timers.h"
#include "Game/Base/BlockerService.h"
#include "Game/Data/Sections/AdsContent.h"
#include "Game/Data/Sections/ProductsContent.h"
#include "Game/Economy/Ads/DisableInterstitialSaver.h"
#include "Game/Economy/Purchases/PurchaseFlowService.h"

namespace Game {

DisableInterstitialService::DisableInterstitialService(const ProductsContent& products, const AdsContent& ads,
                                                       PurchaseFlowService& purchases, DisableInterstitialSaver& saver,
                                                       BlockerService& blockers)
    : _products(products), _ads(ads), _purchases(purchases), _saver(saver), _blockers(blockers)
{
}

void DisableInterstitialService::Initialize()
{
    _purchases.OnPurchased().Subscribe(*this, [this](const PurchaseStatusInfo& info) { HandlePurchased(info); });
    const auto everySecond = [this] {
        _saver.Tick();
        UpdateBlocker();
    };
    Every(*this, 1, everySecond, FirstTick::NextUpdate);
}

void DisableInterstitialService::HandlePurchased(const PurchaseStatusInfo& purchase)
{
    const PurchaseProduct* product = _products.GetProductOrNull(purchase.ProductId);
    if (purchase.Restored || !product)
        return;
    _saver.NotifyInAppPurchased(product->BlockInterstitialsAfterPurchaseSeconds);
    UpdateBlocker();
}

void DisableInterstitialService::UpdateBlocker()
{
    const DisableInterstitialSaveData& counts = _saver.Counts();
    const bool isPaused = counts.TotalSecondsSinceFirstLaunch < _ads.BlockInterstitialsSinceFirstLaunchSeconds ||
                          counts.TotalSecondsSinceLastInApp < counts.SecondsSinceLastInAppRequired;
    if (!isPaused)
        _blockers.Unblock(Blocker::Interstitial, BlockerId);
    else if (!_blockers.IsBlockedBy(Blocker::Interstitial, BlockerId))
        _blockers.Block(Blocker::Interstitial, BlockerId);
}

} // namespace Game
