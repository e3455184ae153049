#pragma once

#include "Engine/Core/Subject.h"
#include "Lumeno/LumenoLanguage.h"

#include <boost/describe/class.hpp>
#include <boost/describe/enum.hpp>

#include <map>
#include <optional>
#include <string>

namespace Lumeno {

struct LumenoAdInfo {
    std::string place;
    std::string network;
};
BOOST_DESCRIBE_STRUCT(LumenoAdInfo, (), (place, network))

struct AdRevenueInfo {
    std::string place;
    double revenue = 0;
    std::string currency;
};
BOOST_DESCRIBE_STRUCT(AdRevenueInfo, (), (place, revenue, currency))

enum class OfferwallRewardType { Cash, NoAds };
BOOST_DESCRIBE_ENUM(OfferwallRewardType, Cash, NoAds)

struct OfferwallRewardData {
    std::string offerId;
    OfferwallRewardType type = OfferwallRewardType::Cash;
    std::string title;
    std::string iconLink;
    int coins = 0;
    /// Seconds without ads.
    int duration = 0;
    /// In Unix seconds.
    std::optional<int64_t> expiryTime;
};
BOOST_DESCRIBE_STRUCT(OfferwallRewardData, (), (offerId, type, title, iconLink, coins, duration, expiryTime))

/// By the ids of their offers.
using OfferwallRewardDictionary = std::map<std::string, OfferwallRewardData>;

/// What the SDK is started with, and what it tells without being asked.
struct LumenoConfig {
    std::string appKey;
    std::string playerId;

    /// Where the server's time is asked for, as in "https://live.example.com". If empty, the device's time stands in.
    std::string liveRuntimeHost;
    /// Where the apps to promote are asked for. If empty, none are.
    std::string promotionHost;
    /// Tells that host which app is asking.
    std::string applicationId;

    /// `Unknown` leaves the choice to the system's settings.
    LumenoLanguage overrideSystemLanguage = LumenoLanguage::Unknown;
    /// -1 for none.
    int overrideAnalyticSegment = -1;

    bool attributionConfigUpdate = false;
    bool disablePurchaseValidation = false;
    bool disableAutoBanner = false;
    bool disableAutoBannerTimeouts = false;
    bool disableInterstitial = false;
    bool customNotificationRequest = false;

    /// Of the SDK's own canvases.
    int canvasSortingOrder = 10000;

    /// A remote configuration has replaced an earlier one.
    Engine::Subject<> remoteConfigUpdated;
    Engine::Subject<> nonConfirmedPurchaseReceived;
    /// The text is the kind of ad: "interstitial" or "rewarded".
    Engine::Subject<std::string, LumenoAdInfo> adDisplayed;
    Engine::Subject<std::string, AdRevenueInfo> adRevenuePaid;
    Engine::Subject<> onBannerDisplayStarted;
    Engine::Subject<std::string> onDeepLinkReceived;
    Engine::Subject<bool> onSupportRequestSubmitted;
    Engine::Subject<std::string> notificationTokenReceived;
    Engine::Subject<OfferwallRewardData> offerwallCashRewarded;
    Engine::Subject<OfferwallRewardData> offerwallNoAdsRewarded;

    /// From the screens of the catalogue and the offerwall, which the desktop does not have.
    Engine::Subject<std::string> korvCatalogueRewarded;
    Engine::Subject<> showOfferwallRewardPopup;
    Engine::Subject<> closeOfferwallRewardPopup;
    Engine::Subject<> showNoAdsOffer;
};

} // namespace Lumeno
