/*
 * Defines the records that cross as JSON: the manager fills the start-up record and reads the
 * server's time, and the store parses the three billing replies. Each record is followed by a
 * Boost.Describe list that makes its members visible to compile-time reflection. The lines at the
 * end tie the members of the billing replies to their JSON keys. The defaults matter, for a
 * billing reply that cannot be parsed reaches the caller as a default record beside an error.
 */
#pragma once

#include "Lumeno/StoreRecords.h"

#include <boost/describe.hpp>

#include <cstdint>

// The records that the SDK exchanges with its native part and its server, and the game never sees.

namespace Lumeno {

/// What the native part is started with.
struct LumenoConfigDTO {
    std::string appKey;
    bool attributionConfigUpdate = false;
    std::string overrideSystemLanguage = "en";
    int overrideAnalyticSegment = -1;
    bool disableAutoBanner = false;
    bool disableAutoBannerTimeouts = false;
    bool disableInterstitial = false;
    bool customNotificationRequest = false;
    // StartUpRecordOf sets neither this nor facebookAutoLoggingEnabled nor disableBilling, so the
    // native part is started with the defaults given here for these three.
    bool disableBanner = false;
    bool facebookAutoLoggingEnabled = true;
    bool disableBilling = false;
    bool disablePurchaseValidation = false;
    std::string playerId;
};
// A member added to the record must be named here as well, for Boost.Describe knows no member that
// is not listed.
BOOST_DESCRIBE_STRUCT(LumenoConfigDTO, (),
                      (appKey, attributionConfigUpdate, overrideSystemLanguage, overrideAnalyticSegment,
                       disableAutoBanner, disableAutoBannerTimeouts, disableInterstitial, customNotificationRequest,
                       disableBanner, facebookAutoLoggingEnabled, disableBilling, disablePurchaseValidation, playerId))

struct LumenoLiveRuntimeResponse {
    /// In Unix seconds.
    int64_t timestamp = 0;
};
BOOST_DESCRIBE_STRUCT(LumenoLiveRuntimeResponse, (), (timestamp))

struct LMFetchProduct {
    std::vector<LMProduct> Products;
    std::optional<LMBillingError> Error;
};
BOOST_DESCRIBE_STRUCT(LMFetchProduct, (), (Products, Error))

struct LMPurchaseResponse {
    // False by default, so an empty or malformed reply counts as a purchase that did not succeed.
    bool Success = false;
    std::optional<LMPurchasedProduct> PurchasedProduct;
    std::optional<LMBillingError> Error;
};
BOOST_DESCRIBE_STRUCT(LMPurchaseResponse, (), (Success, PurchasedProduct, Error))

struct LMPurchasedProductsInfo {
    std::vector<std::string> ProductIds;
    std::vector<LMInAppSubscription> ActiveSubscriptions;
    std::vector<LMInAppSubscription> ExpiredSubscriptions;
    // LMStore hands this on if the reply could be parsed; otherwise the caller gets the parsing
    // error instead.
    std::optional<LMBillingError> Error;
};
BOOST_DESCRIBE_STRUCT(LMPurchasedProductsInfo, (), (ProductIds, ActiveSubscriptions, ExpiredSubscriptions, Error))

} // namespace Lumeno

// The keys need not resemble the members: the bought product is read from "details" and the
// product ids from "inApps". A renamed member must keep its key here, or the replies no longer
// fit.
LUMENO_STORED_AS(LMFetchProduct::Products, "products")
LUMENO_STORED_AS(LMFetchProduct::Error, "error")
LUMENO_STORED_AS(LMPurchaseResponse::Success, "success")
LUMENO_STORED_AS(LMPurchaseResponse::PurchasedProduct, "details")
LUMENO_STORED_AS(LMPurchaseResponse::Error, "error")
LUMENO_STORED_AS(LMPurchasedProductsInfo::ProductIds, "inApps")
LUMENO_STORED_AS(LMPurchasedProductsInfo::ActiveSubscriptions, "activeSubscriptions")
LUMENO_STORED_AS(LMPurchasedProductsInfo::ExpiredSubscriptions, "expiredSubscriptions")
LUMENO_STORED_AS(LMPurchasedProductsInfo::Error, "error")
