/*
 * Plays the native side on the desktop: it answers the game's calls from local data and reports
 * back through the callbacks or a reply. initIfNeeded begins ReportStages, which counts through
 * the stages and hands over the remote configuration on the way; until then LocalAds has no
 * configuration and offers no ad. Store questions work out their answer inside the call and send
 * it through ReplyLater. The tracking methods end in Track, which fills in the texts and passes
 * the event to the log.
 */
#include "Lumeno/Local/LocalBridge.h"

#include "Engine/Core/Application.h"
#include "Engine/Core/Files.h"
#include "Engine/Core/Log.h"
#include "Engine/Core/PrivateFile.h"
#include "Engine/Core/Waits.h"
#include "Engine/Records/Json.h"
#include "Engine/Storage/DataFolder.h"
#include "Engine/Window/Browser.h"
#include "Lumeno/Local/LocalRemoteConfig.h"
#include "Lumeno/LumenoConfig.h"
#include "Lumeno/PublisherLinks.h"
#include "Lumeno/RuntimeInfo.h"

#include <fmt/chrono.h>

#include <sys/utsname.h>

namespace Lumeno {

using namespace Engine;

// The order of the members matters: Folder() needs _dataFolder, which may need _temporaryFolder,
// and the log and the store need the folder to exist. create_directories is true only if it made
// something, so a run counts as the first when "Lumeno" was not there yet.
LocalBridge::LocalBridge()
    : _dataFolder(DataFolder::CurrentOrNull() ? DataFolder::Current().Path() : _temporaryFolder.emplace().Path()),
      _isFirstRun(std::filesystem::create_directories(Folder())),
      _analytics(AddDisposable(Make<AnalyticsLog>(Folder()))),
      _store(Folder() / "store.json")
{
}

// Has to be called before the first stage is reported, since _callbacks is used from then on
// without a check for null.
void LocalBridge::setCallback(std::shared_ptr<ILumenoBridgeCallbacks> callbacks)
{
    _callbacks = std::move(callbacks);
}

void LocalBridge::initIfNeeded(Text config, Text)
{
    if (std::exchange(_started, true))
        return;
    const auto record = FromJson<LumenoConfigDTO>(config, "the start-up record");
    // A known code in the record wins over the one from the preferences, but for this run only: it
    // is not stored. An unknown code leaves the earlier choice in place.
    if (LanguageOfCode(record.overrideSystemLanguage) != LumenoLanguage::Unknown)
        _chosenLanguage = record.overrideSystemLanguage;
    ReportStages().Forget();
}

// The countdown plays no part in the answer. While an ad is showing, no other is available,
// whichever kind it is.
bool LocalBridge::isInterstitialAvailable(Text place, int)
{
    return !_showsAd && _ads.IsInterstitialAvailable(place);
}

bool LocalBridge::isRewardedAvailable(Text place)
{
    return !_showsAd && _ads.IsRewardedAvailable(place);
}

// Checks again whether the ad is available, so the game need not ask first. False means that no ad
// starts and no callback follows; true means that the closing will be reported.
bool LocalBridge::showInterstitial(Text place, int countdown)
{
    if (!isInterstitialAvailable(place, countdown))
        return false;
    // The place is copied because the text behind the view may be gone before the ad is over.
    PlayAd(false, std::string(place)).Forget();
    return true;
}

bool LocalBridge::showRewarded(Text place)
{
    if (!isRewardedAvailable(place))
        return false;
    PlayAd(true, std::string(place)).Forget();
    return true;
}

// Only the pause begins: there is no event, no callback, and _showsAd stays as it is.
void LocalBridge::noteStandInAd(bool rewarded)
{
    _ads.NoteShown(rewarded);
}

void LocalBridge::trackInterstitialOffer(Text place, Text extra)
{
    Track({.name = "interstitial_offer"}, place, extra);
}

// The limit is only recorded, as param1; nothing here holds back events beyond it.
void LocalBridge::trackRewardedOffer(Text place, Text extra, int eventLimit)
{
    Track({.name = "rewarded_offer", .param1 = eventLimit}, place, extra);
}

float LocalBridge::getBackgroundBannerSize()
{
    return 0;
}

void LocalBridge::trackKorvCatalogueOffer(Text placement)
{
    Track({.name = "catalogue_offer"}, placement);
}

void LocalBridge::showKorvCatalogue(Text placement, Text params)
{
    Track({.name = "catalogue_show"}, placement, params); // the desktop has no such screen
}

// The leading 0 is the time, which AnalyticsLog::Add replaces with its own stamp.
void LocalBridge::trackEvent(Text name, int64_t param1, int64_t param2, int64_t param3, int64_t param4, Text extra1,
                             Text extra2, Text tag, Context context)
{
    Track({0, std::string(name), param1, param2, param3, param4}, extra1, extra2, tag, context);
}

// Level, score and number become param1 to param3, and param4 stays 0. trackLevelCompleted uses
// the same order, so the two events can be compared field by field.
void LocalBridge::trackLevelStarted(int level, int64_t score, int number, Text extra1, Text extra2, Text tag,
                                    Context context)
{
    Track({0, "level_started", level, score, number}, extra1, extra2, tag, context);
}

void LocalBridge::trackLevelCompleted(int level, int64_t score, int number, Text extra1, Text extra2, Text tag,
                                      Context context)
{
    Track({0, "level_completed", level, score, number}, extra1, extra2, tag, context);
}

void LocalBridge::trackTutorialStep(Text tutorialName, Text stepName, Context context)
{
    Track({.name = "tutorial_step"}, tutorialName, stepName, "", context);
}

void LocalBridge::trackHardIncome(int64_t amount, int64_t total, Text place, Text extra, Context context)
{
    Track({.name = "hard_income", .param1 = amount, .param2 = total}, place, extra, "", context);
}

void LocalBridge::trackHardOutcome(int64_t amount, int64_t total, Text place, Text extra, Context context)
{
    Track({.name = "hard_outcome", .param1 = amount, .param2 = total}, place, extra, "", context);
}

void LocalBridge::trackScreen(Text screen, int param1, Context context)
{
    Track({.name = "screen", .param1 = param1}, screen, "", "", context);
}

void LocalBridge::trackClick(Text screen, Text element, int param1, Context context)
{
    Track({.name = "click", .param1 = param1}, screen, element, "", context);
}

void LocalBridge::trackApplicationLoaded()
{
    Track({.name = "application_loaded"});
}

// front() is valid even when no language fits, because the list from PreferredLanguages ends with
// "en" at the least.
std::string LocalBridge::getCurrentLanguage()
{
    return _chosenLanguage.empty() ? PreferredLanguages("").front() : _chosenLanguage;
}

// Takes effect at once and, where there are preferences, also for later runs. An unknown code
// changes neither.
bool LocalBridge::overrideSystemLanguage(Text code)
{
    if (LanguageOfCode(code) == LumenoLanguage::Unknown)
        return false;
    _chosenLanguage = code;
    StoreChosenLanguage(code);
    return true;
}

std::string LocalBridge::getPrioritizedLanguages()
{
    return ToJson(PreferredLanguages(_chosenLanguage));
}

std::string LocalBridge::getRuntimeInfo()
{
    // The desktop has no ids for advertising.
    utsname system{};
    // Fills the system's name and release, so "Linux" and "6.8.0" give the text "Linux 6.8.0".
    uname(&system);
    return ToJson(RuntimeInfo{.version = "local",
                              .deviceOs = fmt::format("{} {}", system.sysname, system.release),
                              .deviceModel = system.machine,
                              .language = getCurrentLanguage()});
}

std::string LocalBridge::getAppVersionFullName()
{
    return std::string(Application::Version());
}

bool LocalBridge::isGdprApplicable()
{
    return false; // nothing leaves the device
}

void LocalBridge::revokeGdprConsent()
{
    Track({.name = "gdpr_consent_revoked"});
}

std::string LocalBridge::getPrivacyPolicyLink()
{
    return PublisherLinks::Read().privacyPolicy;
}

// The event is recorded even if there is no support address; then no browser opens and the result
// is empty.
std::string LocalBridge::openSupportPage(Text extra)
{
    Track({.name = "support_page"}, extra);
    std::string address = PublisherLinks::Read().support;
    if (!address.empty())
        Browser::Open(address);
    return address;
}

bool LocalBridge::showRateAppPopup()
{
    return false; // there is no shop to rate in
}

void LocalBridge::fetchProducts(Text products, Reply reply)
{
    // Text that can't be read throws here, out of the call, and the reply is then never used.
    const auto wanted = FromJson<std::vector<LMProductInfo>>(products, "the products to fetch");
    ReplyLater(std::move(reply), ToJson(LocalStore::Fetch(wanted))).Forget();
}

void LocalBridge::getPurchasedProducts(Reply reply)
{
    // The list is taken now, not when the reply goes out, so a change made in between is not in
    // it.
    ReplyLater(std::move(reply), ToJson(_store.Owned())).Forget();
}

// There is no other account to restore from, so the answer is what the store already holds, and
// the display mode is ignored.
void LocalBridge::restoreProducts(Reply reply, int)
{
    getPurchasedProducts(std::move(reply));
}

void LocalBridge::getNonConfirmedProducts(Reply reply)
{
    ReplyLater(std::move(reply), ToJson(_store.NonConfirmed())).Forget();
}

void LocalBridge::purchaseProduct(Text product, Text options, Text offer, Text placement, Text extra, Reply reply)
{
    const auto wanted = FromJson<LMProductInfo>(product, "the product to buy");
    // The store decides at once and only the reply waits for PurchaseSeconds. A question for the
    // owned products asked in between therefore sees the store as the purchase left it.
    const LMPurchaseResponse response = _store.Purchase(wanted, FromJson<LMPurchaseOptions>(options, "its options"));
    // The offer travels as the tag and the extra text as the context; param1 holds the success.
    Track({.name = "purchase", .param1 = response.Success}, wanted.Id, placement, offer, extra);
    ReplyLater(std::move(reply), ToJson(response), PurchaseSeconds).Forget();
}

void LocalBridge::acceptProduct(Text purchase)
{
    _store.Accept(FromJson<LMPurchasedProduct>(purchase, "the purchase to confirm"));
}

// After disposal events are dropped, which matters for coroutines that may still be under way. The
// views are copied into the event here, so callers need not keep their texts.
void LocalBridge::Track(AnalyticsEvent event, Text extra1, Text extra2, Text tag, Context context)
{
    if (Disposed())
        return;
    event.extra1 = extra1;
    event.extra2 = extra2;
    event.tag = tag;
    event.context = context;
    _analytics.Add(std::move(event));
}

void LocalBridge::DeliverRemoteConfig()
{
    const RemoteConfig config = LocalRemoteConfig::Read(_dataFolder);
    // The ads get the configuration before the game hears of it, so a game that asks for an ad
    // inside the callback is answered by the new rules.
    _ads.Start(config, _isFirstRun);

    const std::filesystem::path file = Folder() / "delivered-config.json";
    WritePrivateFile(file, ToJson(config)); // it may hold the game server's key
    _callbacks->OnRemoteConfigUpdated(file);
}

// Takes three frames: stages 1 and 2 come in the first, 3 to 6 in the second, and 7 in the third.
// The progress is the stage divided by 7, so it ends at exactly 1.
Task<> LocalBridge::ReportStages()
{
    constexpr int RemoteConfigStage = 3;
    constexpr int DoneStage = 7;
    for (int stage = 1; stage <= DoneStage; ++stage) {
        // The whole start of the game waits for this, so stages that have nothing to do share a frame.
        if (stage == 1 || stage == RemoteConfigStage || stage == DoneStage)
            co_await NextFrame();
        // The configuration is delivered before stage 3 is reported, so the game can rely on it
        // from that stage. Guarded keeps a failure from stopping the later stages.
        if (stage == RemoteConfigStage)
            Guarded("Reading the remote configuration", [this] { DeliverRemoteConfig(); });
        _callbacks->OnInitStateChanged(stage, static_cast<float>(stage) / DoneStage);
    }
}

Task<> LocalBridge::PlayAd(bool rewarded, std::string place)
{
    const std::string type = rewarded ? "rewarded" : "interstitial";
    _showsAd = true;
    // The pause counts from the start of the ad, not from its end, so the AdSeconds it runs are
    // part of the pause.
    _ads.NoteShown(rewarded);
    Track({.name = type + "_shown"}, place);
    co_await NextFrame();
    // The time is UTC in ISO 8601 form, to the second, with a closing "Z".
    _callbacks->OnAdShown(type,
                          fmt::format("{:%FT%TZ}", fmt::gmtime(std::chrono::system_clock::to_time_t(Clock::UtcNow()))),
                          "local", "");
    _callbacks->OnAdDisplayed(type, ToJson(LumenoAdInfo{place, "local"}));

    co_await RealSeconds(AdSeconds);
    // Cleared before the callbacks, so that the game can show another ad from inside them.
    _showsAd = false;
    if (rewarded)
        _callbacks->OnRewardedClosed(true);
    else
        _callbacks->OnInterstitialClosed();
}

// The reply and the text are taken by value, since the coroutine outlives the call that began it.
Task<> LocalBridge::ReplyLater(Reply reply, std::string json, double seconds)
{
    co_await RealSeconds(seconds);
    reply(std::move(json));
}

} // namespace Lumeno
