#pragma once

#include <cstdint>
#include <functional>
#include <memory>
#include <optional>
#include <string>
#include <string_view>

namespace Lumeno {

/// What the native part tells the SDK, from any thread. Calls after the SDK's end are ignored.
class ILumenoBridgeCallbacks {
public:
    virtual ~ILumenoBridgeCallbacks() = default;

    /// Stages 1 to 7; the last one means done.
    virtual void OnInitStateChanged(int stage, float progress) = 0;
    /// Names a file that holds a `RemoteConfig`.
    virtual void OnRemoteConfigUpdated(std::string path) = 0;
    /// A JSON array of text tables, each a file called "<language code>_<hash>.json".
    virtual void OnLocalizationsUpdated(std::string paths) = 0;

    virtual void OnInterstitialClosed() = 0;
    virtual void OnRewardedClosed(bool rewarded) = 0;
    virtual void OnAdShown(std::string type, std::string time, std::string network, std::string creativeId) = 0;
    virtual void OnAdDisplayed(std::string type, std::string adInfo) = 0;
    virtual void OnAdRevenuePaid(std::string type, std::string revenueInfo) = 0;
    virtual void OnBannerDisplayStarted() = 0;

    virtual void OnInAppProductChecked(std::string json) = 0;
    virtual void OnNonConfirmedPurchaseReceived() = 0;

    virtual void OnNotificationTokenReceived(std::string token) = 0;
    virtual void OnDeepLinkReceived(std::string data) = 0;
    virtual void OnSupportRequestSubmitted(bool result) = 0;
    virtual void OnKorvCatalogueShown(std::string placement) = 0;
    /// With an `OfferwallRewardData`.
    virtual void OnOfferwallRewarded(std::string reward) = 0;
    virtual void OnOpenDebugMenu() = 0;
};

/// The native part of the SDK: all that differs between platforms. It is called on the main thread, and records cross
/// as JSON. An operation may throw; the SDK reports that and goes on.
class ILumenoBridge {
public:
    using Text = std::string_view;
    using Context = std::optional<std::string_view>;

    /// To be called once, from any thread.
    using Reply = std::function<void(std::string json)>;

    virtual ~ILumenoBridge() = default;

    virtual void setCallback(std::shared_ptr<ILumenoBridgeCallbacks> callbacks) = 0;
    /// With a `LumenoConfigDTO`.
    virtual void initIfNeeded(Text config, Text platformDefines) = 0;

    virtual bool isInterstitialAvailable(Text place, int countdown) = 0;
    virtual bool isRewardedAvailable(Text place) = 0;
    /// These two return whether an ad began.
    virtual bool showInterstitial(Text place, int countdown) = 0;
    virtual bool showRewarded(Text place) = 0;
    /// Only a native part that keeps the pauses between ads itself needs to hear of this.
    virtual void noteStandInAd(bool /*rewarded*/) {}
    virtual void trackInterstitialOffer(Text place, Text extra) = 0;
    virtual void trackRewardedOffer(Text place, Text extra, int eventLimit) = 0;
    virtual float getBackgroundBannerSize() = 0;

    /// The catalogue of the publisher's apps: a way into it is shown, and it is opened.
    virtual void trackKorvCatalogueOffer(Text placement) = 0;
    virtual void showKorvCatalogue(Text placement, Text params) = 0;

    virtual void trackEvent(Text name, int64_t param1, int64_t param2, int64_t param3, int64_t param4, Text extra1,
                            Text extra2, Text tag, Context context) = 0;
    virtual void trackLevelStarted(int level, int64_t score, int number, Text extra1, Text extra2, Text tag,
                                   Context context) = 0;
    virtual void trackLevelCompleted(int level, int64_t score, int number, Text extra1, Text extra2, Text tag,
                                     Context context) = 0;
    virtual void trackTutorialStep(Text tutorialName, Text stepName, Context context) = 0;
    virtual void trackHardIncome(int64_t amount, int64_t total, Text place, Text extra, Context context) = 0;
    virtual void trackHardOutcome(int64_t amount, int64_t total, Text place, Text extra, Context context) = 0;
    virtual void trackScreen(Text screen, int param1, Context context) = 0;
    virtual void trackClick(Text screen, Text element, int param1, Context context) = 0;
    virtual void trackApplicationLoaded() = 0;

    virtual std::string getCurrentLanguage() = 0;
    virtual bool overrideSystemLanguage(Text code) = 0;
    /// A JSON array of language codes, the most wanted first.
    virtual std::string getPrioritizedLanguages() = 0;

    /// A `RuntimeInfo`.
    virtual std::string getRuntimeInfo() = 0;
    virtual std::string getAppVersionFullName() = 0;
    virtual bool isGdprApplicable() = 0;
    virtual void revokeGdprConsent() = 0;
    virtual std::string getPrivacyPolicyLink() = 0;
    virtual std::string openSupportPage(Text extra) = 0;
    virtual bool showRateAppPopup() = 0;

    /// Takes an array of `LMProductInfo`, replies with an `LMFetchProduct`.
    virtual void fetchProducts(Text products, Reply reply) = 0;
    /// These two reply with an `LMPurchasedProductsInfo`.
    virtual void getPurchasedProducts(Reply reply) = 0;
    virtual void restoreProducts(Reply reply, int popupDisplayMode) = 0;
    /// Replies with an array of `LMPurchasedProduct`.
    virtual void getNonConfirmedProducts(Reply reply) = 0;
    /// Takes an `LMProductInfo` and `LMPurchaseOptions`, replies with an `LMPurchaseResponse`.
    virtual void purchaseProduct(Text product, Text options, Text offer, Text placement, Text extra, Reply reply) = 0;
    /// Takes an `LMPurchasedProduct`.
    virtual void acceptProduct(Text purchase) = 0;
};

} // namespace Lumeno
