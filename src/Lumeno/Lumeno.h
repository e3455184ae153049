#pragma once

#include "Lumeno/LumenoLanguage.h"
#include "Lumeno/StoreCallbacks.h"

#include <cstdint>
#include <functional>
#include <memory>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

namespace Engine {
class BaseDisposable;
}

/// The publisher's services: remote configuration, texts, analytics, ads, the store and the server's time.
///
/// These functions need an `LMManager`: the program, or a test, makes a `LumenoApp`. They are for the main thread, and
/// no failure of the native part gets through them. A callback is dropped if its `owner` ends first.
namespace Lumeno {

struct LumenoConfig;
struct LumenoGameConfig;
struct RemoteConfig;
struct RuntimeInfo;

using Text = std::string_view;

// Start-up and state

/// Takes effect once. The native part then needs some frames: see `isInitialized`.
void init(std::unique_ptr<LumenoConfig> config);
bool isInitialized();
const LumenoConfig& config();

/// The game's part of the remote configuration, empty while there is none. The next one replaces it: keep no reference.
const LumenoGameConfig& gameConfig();
/// Null until the first has arrived.
const RemoteConfig* remoteConfig();

RuntimeInfo runtimeInfo();
std::string BuildVersion();
bool IsDebugUser();

// Texts

/// The text of a key, with "{1}" to "{5}" replaced by those values that are given. The key itself if there is none.
std::string getLocalizedString(Text key, std::optional<Text> val1 = {}, std::optional<Text> val2 = {},
                               std::optional<Text> val3 = {}, std::optional<Text> val4 = {},
                               std::optional<Text> val5 = {});
bool hasLocalizedMessage(Text key);
LumenoLanguage getCurrentLanguage();

// Analytics. They may be sent before the initialisation is done.

void trackEvent(Text eventName);
void trackEvent(Text eventName, int64_t param1);
void trackEvent(Text eventName, int64_t param1, int64_t param2);
void trackEvent(Text eventName, int64_t param1, int64_t param2, Text extra1);
void trackEvent(Text eventName, int64_t param1, int64_t param2, int64_t param3, Text extra1 = "");
void trackEvent(Text eventName, Text extra1);
void trackEvent(Text eventName, Text extra1, Text extra2);
void trackEvent(Text eventName, int64_t param1, Text extra1, Text extra2);
void trackEvent(Text eventName, int64_t param1, int64_t param2, Text extra1, Text extra2);

void trackTagEvent(Text eventName, Text tag, int64_t param1, int64_t param2, Text extra1, Text extra2);
void trackTagEvent(Text eventName, Text tag, int64_t param1, int64_t param2, int64_t param3, Text extra1, Text extra2,
                   std::optional<Text> context = {});

void trackLevelStarted(Text tag, int level, int64_t score, Text extra1, int number, Text extra2);
void trackLevelCompleted(Text tag, int level, int64_t score, Text extra1, int number, Text extra2);
void trackTutorialStep(Text tutorialName, Text stepName);
void trackHardIncome(int64_t amount, int64_t total, Text place, Text extra);
void trackHardOutcome(int64_t amount, int64_t total, Text place, Text extra);
void trackScreen(Text screen, int param1 = 0, std::optional<Text> context = {});
void trackClick(Text screen, Text element, int param1 = 0, std::optional<Text> context = {});
void trackApplicationLoaded();

// Ads

enum class LMEventLimit { Disabled, Enabled };

/// Each of these two asks at most twice a second. In between it warns and repeats its answer, whatever the place.
bool isInterstitialAvailable(Text place, int countdown = 0);
bool isRewardedAvailable(Text place);

/// Returns whether an ad began. Only then is `onClose` called.
bool showInterstitial(Text place);
bool showInterstitial(Engine::BaseDisposable& owner, Text place, std::function<void()> onClose);

/// Counts down on the screen, for so many seconds or else for the remote delay, and then does as `showInterstitial`.
/// Returns false if another countdown runs.
bool showInterstitialWithPopup(Engine::BaseDisposable& owner, Text place, std::function<void()> onClose,
                               int countdown = 0);

/// `onClose` is told once whether the reward was earned: inside the call, if there is no ad.
void showRewarded(Engine::BaseDisposable& owner, Text place, std::function<void(bool rewarded)> onClose);

/// The height that a popup leaves free for the banner.
float GetBackgroundBannerSize();

// Privacy and support

std::optional<bool> isGdprApplicable();
void revokeGdprConsent();
std::string GetPrivacyPolicyLink();
std::string OpenSupportPage(Text extra = "");
/// Returns whether a popup was shown.
bool showRateAppPopup();

// Everything below needs `isInitialized`. Before that it logs an error, and its callback is never called.

/// A moment has come at which an ad could have been shown.
void trackInterstitialOffer(Text place, Text extra);
void trackRewardedOffer(Text place, Text extra, LMEventLimit eventLimit);

void GetAvailableProducts(Engine::BaseDisposable& owner, const std::vector<LMProductInfo>& products,
                          ProductsCallback callback);
void GetPurchasedProducts(Engine::BaseDisposable& owner, OwnedProductsCallback callback);
/// What was paid for and not confirmed yet, in this run or an earlier one.
void GetNonConfirmedProducts(Engine::BaseDisposable& owner, NonConfirmedCallback callback);
void PurchaseProduct(Engine::BaseDisposable& owner, const LMProductInfo& product, PurchaseCallback callback,
                     const LMPurchaseOptions& options = {}, Text offer = "", Text placement = "", Text extra = "");
/// Tells the store that the goods were handed out. Answers inside the call.
void ConfirmPurchase(const LMPurchasedProduct& purchase, const ConfirmCallback& callback);
void RestorePurchases(Engine::BaseDisposable& owner, OwnedProductsCallback callback, LMRestorePopupDisplayMode mode);

/// In Unix seconds. Within five seconds of the last request it logs an error and fails inside the call.
void GetServerTimestamp(Engine::BaseDisposable& owner, std::function<void(bool success, int64_t timestamp)> callback);

} // namespace Lumeno
