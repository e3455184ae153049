#pragma once

#include "Engine/Container/Container.h"
#include "Engine/Core/Subject.h"
#include "Game/Base/DispatchSources.h"

#include <boost/describe.hpp>

#include <map>
#include <optional>
#include <string>
#include <vector>

namespace Game {

class AnalyticsContextService;
class PurchaseService;
class UIService;
class UiPopup;
struct GeneralContent;
struct PurchaseCompletedInfo;

struct PurchaseAnalyticsContext {
    std::string ProductId;
    std::string Name;
    /// Where it was started: "shop", "popup".
    std::string Source;
};
BOOST_DESCRIBE_STRUCT(PurchaseAnalyticsContext, (), (ProductId, Name, Source))

struct PurchaseRequestData {
    std::string ProductId;
    std::optional<PurchaseAnalyticsContext> AnalyticsContext{};

    /// The usual request, which is reported under the product's own name.
    static PurchaseRequestData From(const std::string& productId, std::string source)
    {
        return {productId, PurchaseAnalyticsContext{productId, productId, std::move(source)}};
    }
};

struct PurchaseStatusInfo {
    std::string ProductId;
    /// It was owned before: what can be used up must not be given again.
    bool Restored = false;
};

/// The game's one way to the store. It covers the screen while the store works, and holds back what completes while no
/// level runs.
///
/// Whoever sells a product listens to `OnPurchased` in both modes, and hands it out inside that call: the purchase is
/// saved as granted with the same frame.
class PurchaseFlowService final : public BaseDisposable, public IInitializable, public IPurchaseQueue {
public:
    PurchaseFlowService(PurchaseService& purchases, const GeneralContent& general, UIService& ui,
                        AnalyticsContextService& analyticsContext);
    ~PurchaseFlowService() override;

    void Initialize() override;

    /// Whether the store was asked. It is not before it has listed its products.
    bool TryPurchase(const PurchaseRequestData& request);

    void RestorePurchases();

    void NotifyLevelStarted() { _levelStarted = true; }
    void NotifyLevelExit() { _levelStarted = false; }

    bool HasCompletedInQueue() const override;
    void ProcessCompletedQueue() override;

    /// With the product's id.
    const Subject<std::string>& OnPurchaseAttempt() const { return _onPurchaseAttempt; }
    const Subject<PurchaseStatusInfo>& OnPurchased() const { return _onPurchased; }
    const Subject<PurchaseStatusInfo>& OnPurchaseFailed() const { return _onPurchaseFailed; }

private:
    void ProcessCompletion(const PurchaseCompletedInfo& info);
    void HandleFailure(const std::string& productId);
    void ShowProcessingPopup(const std::string& productId);
    void HideProcessingPopup(const std::string& productId);

    PurchaseService& _purchases;
    const GeneralContent& _general;
    UIService& _ui;
    AnalyticsContextService& _analyticsContext;

    std::map<std::string, PurchaseRequestData> _pendingRequests;
    /// Those for which the popup was asked for.
    std::vector<std::string> _pendingPurchasesIds;
    std::vector<PurchaseCompletedInfo> _completedQueue;
    bool _levelStarted = false;

    /// Owns the request for the popup, and its time-out.
    Owned<BaseDisposable> _processing{*this};
    Ref<UiPopup> _purchaseProcessingPopup;

    Subject<std::string> _onPurchaseAttempt{*this};
    Subject<PurchaseStatusInfo> _onPurchased{*this};
    Subject<PurchaseStatusInfo> _onPurchaseFailed{*this};
};

} // namespace Game
