/*
 * Passes what the native part reports on to the manager. Each method wraps its report in an action
 * and gives it to Run, which has the thread service run it on the main thread; there it may call a
 * service of the manager, emit a subject of its config for the game to hear, or just log. The
 * arguments are taken by value and copied into the action, since it may run after the method has
 * returned.
 */
#include "Lumeno/LumenoBridgeCallbacks.h"

#include "Engine/Core/Log.h"
#include "Engine/Records/Json.h"
#include "Lumeno/LMManager.h"
#include "Lumeno/LMUtils.h"

namespace Lumeno {
namespace {

template <class Info>
void EmitParsed(Engine::Subject<std::string, Info>& hook, const std::string& type, const std::string& json,
                std::string_view failure)
{
    // With broken JSON the subscribers hear nothing; the error is reported together with the JSON,
    // so that the cause can be found in it.
    try {
        hook.Emit(type, Engine::FromJson<Info>(json, type));
    } catch (const std::exception& error) {
        LMUtils::HandleError(
            fmt::format("[LumenoBridgeCallbacks] {} {} with exception: {}", failure, json, error.what()));
    }
}

std::string OrUnknown(const std::string& text)
{
    return text.empty() ? "unknown" : text;
}

} // namespace

LumenoBridgeCallbacks::LumenoBridgeCallbacks(LMManager& manager, LMThreadService threads)
    : _manager(manager), _threads(std::move(threads))
{
}

void LumenoBridgeCallbacks::OnInitStateChanged(int stage, float progress)
{
    Run([=](LMManager& manager) { manager.UpdateInitState(stage, progress); });
}

void LumenoBridgeCallbacks::OnRemoteConfigUpdated(std::string path)
{
    Run([=](LMManager& manager) { manager.OnRemoteConfigUpdated(path); });
}

void LumenoBridgeCallbacks::OnLocalizationsUpdated(std::string paths)
{
    Run([=](LMManager& manager) { manager.Localization().SetupDownloadedMessages(paths); });
}

void LumenoBridgeCallbacks::OnInterstitialClosed()
{
    Run([](LMManager& manager) { manager.Ads().OnInterstitialClosed(); });
}

void LumenoBridgeCallbacks::OnRewardedClosed(bool rewarded)
{
    Run([=](LMManager& manager) { manager.Ads().OnRewardedClosed(rewarded); });
}

void LumenoBridgeCallbacks::OnAdShown(std::string type, std::string time, std::string network, std::string creativeId)
{
    Run([=](LMManager& manager) {
        auto& ads = manager.Debug().ShownAds;
        ads.push_back({type, time, OrUnknown(network), OrUnknown(creativeId)});
        // The newest is at the back. One entry was added, so removing one from the front is enough
        // to keep to the limit.
        if (ads.size() > DebugService::MostShownAds)
            ads.pop_front();
    });
}

void LumenoBridgeCallbacks::OnAdDisplayed(std::string type, std::string adInfo)
{
    Run([=](LMManager& manager) {
        EmitParsed(manager._config->adDisplayed, type, adInfo, "OnAdDisplayed. Failed to parse AdInfo");
    });
}

void LumenoBridgeCallbacks::OnAdRevenuePaid(std::string type, std::string revenueInfo)
{
    Run([=](LMManager& manager) {
        EmitParsed(manager._config->adRevenuePaid, type, revenueInfo, "OnAdRevenuePaid. Failed to parse AdRevenueInfo");
    });
}

void LumenoBridgeCallbacks::OnBannerDisplayStarted()
{
    Run([](LMManager& manager) { manager._config->onBannerDisplayStarted.Emit(); });
}

void LumenoBridgeCallbacks::OnInAppProductChecked(std::string json)
{
    Run([=](LMManager&) { Engine::Log::Info("[LumenoBridgeCallbacks] OnInAppProductChecked({})", json); });
}

void LumenoBridgeCallbacks::OnNonConfirmedPurchaseReceived()
{
    Run([](LMManager& manager) { manager._config->nonConfirmedPurchaseReceived.Emit(); });
}

void LumenoBridgeCallbacks::OnNotificationTokenReceived(std::string token)
{
    // An empty token is dropped before anything is queued, so subscribers needn't test for it.
    if (!token.empty())
        Run([=](LMManager& manager) { manager._config->notificationTokenReceived.Emit(token); });
}

void LumenoBridgeCallbacks::OnDeepLinkReceived(std::string data)
{
    Run([=](LMManager& manager) { manager._config->onDeepLinkReceived.Emit(data); });
}

void LumenoBridgeCallbacks::OnSupportRequestSubmitted(bool result)
{
    Run([=](LMManager& manager) { manager._config->onSupportRequestSubmitted.Emit(result); });
}

void LumenoBridgeCallbacks::OnKorvCatalogueShown(std::string placement)
{
    Run([=](LMManager& manager) {
        // The exchange empties the member before the call, so a callback is used once, and a new
        // one that is set while it runs is not wiped out.
        if (const auto callback = std::exchange(manager._catalogueCallback, nullptr))
            callback(placement);
    });
}

void LumenoBridgeCallbacks::OnOfferwallRewarded(std::string reward)
{
    Run([=](LMManager& manager) {
        const auto data = Engine::FromJson<OfferwallRewardData>(reward, "the offerwall's reward");
        // Subscribers are split by type: NoAds has its own subject, and any other type goes to the
        // cash one.
        LumenoConfig& config = *manager._config;
        (data.type == OfferwallRewardType::NoAds ? config.offerwallNoAdsRewarded : config.offerwallCashRewarded)
            .Emit(data);
    });
}

void LumenoBridgeCallbacks::OnOpenDebugMenu()
{
    Run([](LMManager& manager) {
        Engine::Log::Info("[LumenoBridgeCallbacks] OnOpenDebugMenu()");
        // This opens no menu itself: that is left to whoever subscribes to OnMenuRequested.
        manager.Debug().OnMenuRequested.Emit();
    });
}

void LumenoBridgeCallbacks::Run(std::function<void(LMManager&)> action) const
{
    // The closure owns the action but only refers to the manager, and doesn't use this object at
    // all. So it is the manager that must still exist when the action runs.
    _threads.RunOnMainThread([&manager = _manager, action = std::move(action)] { action(manager); });
}

} // namespace Lumeno
