#pragma once

#include "Engine/Container/Container.h"
#include "Game/Base/ILevelStateFixer.h"

namespace Game {

class BlockerService;
class DisableInterstitialSaver;
class PurchaseFlowService;
struct AdsContent;
struct ProductsContent;
struct PurchaseStatusInfo;

/// Holds `Blocker::Interstitial` for a while after the installation, and after every purchase.
class DisableInterstitialService final : public BaseDisposable, public IInitializable, public ILevelStateFixer {
public:
    static constexpr std::string_view BlockerId = "DisableInterstitialService";

    DisableInterstitialService(const ProductsContent& products, const AdsContent& ads, PurchaseFlowService& purchases,
                               DisableInterstitialSaver& saver, BlockerService& blockers);

    void Initialize() override;

    /// Leaving the last mode has freed all blockers.
    void FixState() override { UpdateBlocker(); }

private:
    void HandlePurchased(const PurchaseStatusInfo& purchase);
    void UpdateBlocker();

    const ProductsContent& _products;
    const AdsContent& _ads;
    PurchaseFlowService& _purchases;
    DisableInterstitialSaver& _saver;
    BlockerService& _blockers;
};

} // namespace Game
