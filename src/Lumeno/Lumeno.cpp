/*
 * Forwards the free functions of the SDK to the one LMManager, which is looked up anew on each
 * call, so that no reference to it is kept here across a restart. Some calls go to a service of
 * the manager, others through Native straight to an operation of the bridge, with failures held
 * back by Shielded. Functions with an owner wrap their callback in While, which ties it to the
 * owner's life. Store calls and the two offer trackers first ask CheckInit, and go no further if
 * it says no.
 */
#include "Lumeno/Lumeno.h"

#include "Engine/Core/CancellationToken.h"
#include "Engine/Core/Log.h"
#include "Engine/Records/Json.h"
#include "Lumeno/LMManager.h"
#include "Lumeno/LMUtils.h"
#include "Lumeno/Promotion/LumenoInterstitialCirclePopup.h"
#include "Lumeno/RuntimeInfo.h"
#include "Lumeno/StandInAds.h"

namespace Lumeno {

using Engine::BaseDisposable;
using LMUtils::CheckInit;

namespace {

LMManager& Manager()
{
    return LMManager::Instance();
}

/// Calls an operation of the native part.
template <class Result, class... Parameters>
Result Native(Result (ILumenoBridge::*operation)(Parameters...), std::type_identity_t<Parameters>... arguments)
{
    // Result and Parameters are deduced from the operation alone, because type_identity_t keeps
    // the arguments out of it. Callers can thus pass a plain {} or anything that converts to the
    // parameter's type.
    ILumenoBridge& bridge = Manager().Bridge();
    return LMUtils::Shielded([&] { return (bridge.*operation)(arguments...); });
}

/// A callback that does nothing once its owner has ended.
template <class... Args>
std::function<void(Args...)> While(const BaseDisposable& owner, std::function<void(Args...)> callback)
{
    // The closure holds the owner's token and not the owner, so it may be called after the owner
    // is gone. The token is asked at the time of that call. The result is never an empty function,
    // even around an empty callback.
    return [token = owner.Token(), callback = std::move(callback)](Args... args) {
        if (callback && !token.IsCancelled())
            callback(args...);
    };
}

} // namespace

void init(std::unique_ptr<LumenoConfig> config)
{
    Manager().Initialize(std::move(config));
}

bool isInitialized()
{
    return Manager().IsInitialized();
}

const LumenoConfig& config()
{
    return Manager().Config();
}

const LumenoGameConfig& gameConfig()
{
    return Manager().Remote().GameConfig();
}

const RemoteConfig* remoteConfig()
{
    return Manager().Remote().ConfigOrNull();
}

RuntimeInfo runtimeInfo()
{
    const std::string json = Native(&ILumenoBridge::getRuntimeInfo);
    // Broken JSON ends here: the caller gets a default RuntimeInfo, and the log has the reason.
    try {
        return Engine::FromJson<RuntimeInfo>(json, "the runtime information");
    } catch (...) {
        Engine::Log::Error("RuntimeInfo message: {}", LMUtils::CaughtMessageWithTrace());
        return {};
    }
}

std::string BuildVersion()
{
    return Native(&ILumenoBridge::getAppVersionFullName);
}

bool IsDebugUser()
{
    // False while no configuration has arrived, and for any value but 1.
    return remoteConfig() && remoteConfig()->runtime.debug == 1;
}

std::string getLocalizedString(Text key, std::optional<Text> val1, std::optional<Text> val2, std::optional<Text> val3,
                               std::optional<Text> val4, std::optional<Text> val5)
{
    // A value left out keeps its slot, so val3 is still the third one when val2 is missing, and
    // goes with "{3}".
    const std::array values{val1, val2, val3, val4, val5};
    return Manager().Localization().GetLocalizedMessage(key, values).text;
}

bool hasLocalizedMessage(Text key)
{
    return Manager().Localization().HasLocalizedMessage(key);
}

LumenoLanguage getCurrentLanguage()
{
    return LanguageOfCode(Native(&ILumenoBridge::getCurrentLanguage));
}

void trackEvent(Text eventName)
{
    // The overloads differ only in what they leave out: absent numbers go on as 0, absent texts as
    // "". So trackEvent("large", 5, "x", "") arrives with param1 5, param2 and param3 0, extra1
    // "x" and an empty tag.
    Manager().TrackEvent(eventName, "", 0, 0, 0, "", "");
}

void trackEvent(Text eventName, int64_t param1)
{
    Manager().TrackEvent(eventName, "", param1, 0, 0, "", "");
}

void trackEvent(Text eventName, int64_t param1, int64_t param2)
{
    Manager().TrackEvent(eventName, "", param1, param2, 0, "", "");
}

void trackEvent(Text eventName, int64_t param1, int64_t param2, Text extra1)
{
    Manager().TrackEvent(eventName, "", param1, param2, 0, extra1, "");
}

void trackEvent(Text eventName, int64_t param1, int64_t param2, int64_t param3, Text extra1)
{
    Manager().TrackEvent(eventName, "", param1, param2, param3, extra1, "");
}

void trackEvent(Text eventName, Text extra1)
{
    Manager().TrackEvent(eventName, "", 0, 0, 0, extra1, "");
}

void trackEvent(Text eventName, Text extra1, Text extra2)
{
    Manager().TrackEvent(eventName, "", 0, 0, 0, extra1, extra2);
}

void trackEvent(Text eventName, int64_t param1, Text extra1, Text extra2)
{
    Manager().TrackEvent(eventName, "", param1, 0, 0, extra1, extra2);
}

void trackEvent(Text eventName, int64_t param1, int64_t param2, Text extra1, Text extra2)
{
    Manager().TrackEvent(eventName, "", param1, param2, 0, extra1, extra2);
}

void trackTagEvent(Text eventName, Text tag, int64_t param1, int64_t param2, Text extra1, Text extra2)
{
    Manager().TrackEvent(eventName, tag, param1, param2, 0, extra1, extra2);
}

void trackTagEvent(Text eventName, Text tag, int64_t param1, int64_t param2, int64_t param3, Text extra1, Text extra2,
                   std::optional<Text> context)
{
    // The one path that hands a context to TrackEvent; the other calls leave that argument out.
    Manager().TrackEvent(eventName, tag, param1, param2, param3, extra1, extra2, context);
}

void trackLevelStarted(Text tag, int level, int64_t score, Text extra1, int number, Text extra2)
{
    // The bridge has its own order: number moves before the texts, and tag comes last of the
    // three. The texts share one type, so a swap here would still compile.
    Native(&ILumenoBridge::trackLevelStarted, level, score, number, extra1, extra2, tag, {});
}

void trackLevelCompleted(Text tag, int level, int64_t score, Text extra1, int number, Text extra2)
{
    Native(&ILumenoBridge::trackLevelCompleted, level, score, number, extra1, extra2, tag, {});
}

void trackTutorialStep(Text tutorialName, Text stepName)
{
    Native(&ILumenoBridge::trackTutorialStep, tutorialName, stepName, {});
}

void trackHardIncome(int64_t amount, int64_t total, Text place, Text extra)
{
    Native(&ILumenoBridge::trackHardIncome, amount, total, place, extra, {});
}

void trackHardOutcome(int64_t amount, int64_t total, Text place, Text extra)
{
    Native(&ILumenoBridge::trackHardOutcome, amount, total, place, extra, {});
}

void trackScreen(Text screen, int param1, std::optional<Text> context)
{
    Native(&ILumenoBridge::trackScreen, screen, param1, context);
}

void trackClick(Text screen, Text element, int param1, std::optional<Text> context)
{
    Native(&ILumenoBridge::trackClick, screen, element, param1, context);
}

void trackApplicationLoaded()
{
    Native(&ILumenoBridge::trackApplicationLoaded);
}

bool isInterstitialAvailable(Text place, int countdown)
{
    return Manager().Ads().IsInterstitialAvailable(place, countdown);
}

bool isRewardedAvailable(Text place)
{
    return Manager().Ads().IsRewardedAvailable(place);
}

bool showInterstitial(Text place)
{
    return Manager().ShowInterstitial(place, nullptr);
}

bool showInterstitial(BaseDisposable& owner, Text place, std::function<void()> onClose)
{
    return Manager().ShowInterstitial(place, While(owner, std::move(onClose)));
}

bool showInterstitialWithPopup(BaseDisposable& owner, Text place, std::function<void()> onClose, int countdown)
{
    return LMUtils::Shielded([&] {
        auto& popup = LumenoInterstitialCirclePopup::GetInstance();
        // Asked before ShowPopup, since afterwards a countdown that has just begun would look like
        // one that ran already. True therefore speaks of the countdown, not of an ad that was
        // shown.
        const bool wasFree = !popup.IsShowing();
        popup.ShowPopup(place, While(owner, std::move(onClose)), countdown);
        return wasFree;
    });
}

void showRewarded(BaseDisposable& owner, Text place, std::function<void(bool)> onClose)
{
    Manager().ShowRewarded(place, While(owner, std::move(onClose)));
}

void NoteStandInAd(AdKind kind)
{
    Manager().Ads().NoteStandInAd(kind == AdKind::Rewarded);
}

float GetBackgroundBannerSize()
{
    // With the banner disabled in the debug service no room is left for it, and the bridge isn't
    // asked.
    return Manager().Debug().BannerDisabled ? 0 : Native(&ILumenoBridge::getBackgroundBannerSize);
}

std::optional<bool> isGdprApplicable()
{
    return Native(&ILumenoBridge::isGdprApplicable);
}

void revokeGdprConsent()
{
    Native(&ILumenoBridge::revokeGdprConsent);
}

std::string GetPrivacyPolicyLink()
{
    return Native(&ILumenoBridge::getPrivacyPolicyLink);
}

std::string OpenSupportPage(Text extra)
{
    return Native(&ILumenoBridge::openSupportPage, extra);
}

bool showRateAppPopup()
{
    return Native(&ILumenoBridge::showRateAppPopup);
}

void trackInterstitialOffer(Text place, Text extra)
{
    // The other trackers go on before the initialisation is done; an offer is dropped until then.
    if (CheckInit())
        Native(&ILumenoBridge::trackInterstitialOffer, place, extra);
}

void trackRewardedOffer(Text place, Text extra, LMEventLimit eventLimit)
{
    // The bridge takes the limit as a number: Disabled is 0, Enabled is 1. Reordering the enum
    // would change what is sent.
    if (CheckInit())
        Native(&ILumenoBridge::trackRewardedOffer, place, extra, static_cast<int>(eventLimit));
}

void GetAvailableProducts(BaseDisposable& owner, const std::vector<LMProductInfo>& products, ProductsCallback callback)
{
    if (CheckInit())
        Manager().Store().GetAvailableProducts(products, While(owner, std::move(callback)));
}

void GetPurchasedProducts(BaseDisposable& owner, OwnedProductsCallback callback)
{
    if (CheckInit())
        Manager().Store().GetPurchasedProducts(While(owner, std::move(callback)));
}

void GetNonConfirmedProducts(BaseDisposable& owner, NonConfirmedCallback callback)
{
    if (CheckInit())
        Manager().Store().GetNonConfirmedProducts(While(owner, std::move(callback)));
}

void PurchaseProduct(BaseDisposable& owner, const LMProductInfo& product, PurchaseCallback callback,
                     const LMPurchaseOptions& options, Text offer, Text placement, Text extra)
{
    // If the owner ends while the purchase runs, only the answer is lost; nothing here calls the
    // purchase off. One that went through and was not confirmed can be found with
    // GetNonConfirmedProducts.
    if (CheckInit())
        Manager().Store().PurchaseProduct(product, While(owner, std::move(callback)), options, offer, placement, extra);
}

void ConfirmPurchase(const LMPurchasedProduct& purchase, const ConfirmCallback& callback)
{
    // Needs no owner, as the answer comes before this returns and so can't outlast the caller.
    if (CheckInit())
        Manager().Store().ConfirmPurchase(purchase, callback);
}

void RestorePurchases(BaseDisposable& owner, OwnedProductsCallback callback, LMRestorePopupDisplayMode mode)
{
    if (CheckInit())
        Manager().Store().RestorePurchases(While(owner, std::move(callback)), mode);
}

void GetServerTimestamp(BaseDisposable& owner, std::function<void(bool, int64_t)> callback)
{
    // While would wrap a missing callback in a function that isn't empty, so nullptr is passed to
    // let the manager see that there is none.
    Manager().GetServerTimestamp(callback ? While(owner, std::move(callback)) : nullptr);
}

} // namespace Lumeno
