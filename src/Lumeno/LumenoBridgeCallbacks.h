/*
 * Declares the receiving end of the bridge: the native part calls the overrides, and `Run` takes
 * what is to be done as an action on the manager. Structured values arrive as text, such as JSON
 * or a path.
 */
#pragma once

#include "Lumeno/ILumenoBridge.h"
#include "Lumeno/LMThreadService.h"

namespace Lumeno {

class LMManager;

/// Hands each call of the native part to the manager, on the main thread, for as long as that lives.
class LumenoBridgeCallbacks final : public ILumenoBridgeCallbacks {
public:
    LumenoBridgeCallbacks(LMManager& manager, LMThreadService threads);

    void OnInitStateChanged(int stage, float progress) override;
    // The texts of these calls come by value, so each callee has its own copy, which stays valid
    // when the caller's buffer is gone.
    void OnRemoteConfigUpdated(std::string path) override;
    void OnLocalizationsUpdated(std::string paths) override;
    void OnInterstitialClosed() override;
    void OnRewardedClosed(bool rewarded) override;
    void OnAdShown(std::string type, std::string time, std::string network, std::string creativeId) override;
    void OnAdDisplayed(std::string type, std::string adInfo) override;
    void OnAdRevenuePaid(std::string type, std::string revenueInfo) override;
    void OnBannerDisplayStarted() override;
    void OnInAppProductChecked(std::string json) override;
    void OnNonConfirmedPurchaseReceived() override;
    void OnNotificationTokenReceived(std::string token) override;
    void OnDeepLinkReceived(std::string data) override;
    void OnSupportRequestSubmitted(bool result) override;
    void OnKorvCatalogueShown(std::string placement) override;
    void OnOfferwallRewarded(std::string reward) override;
    void OnOpenDebugMenu() override;

private:
    void Run(std::function<void(LMManager&)> action) const;

    // A reference: this object neither owns the manager nor keeps it alive.
    LMManager& _manager;
    LMThreadService _threads;
};

} // namespace Lumeno
