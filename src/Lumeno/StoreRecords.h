#pragma once

#include "Engine/Records/TypeOf.h"

#include <optional>
#include <string>
#include <vector>

namespace Lumeno {

enum class LMProductType { Consumable, NonConsumable, Subscription };
BOOST_DESCRIBE_ENUM(LMProductType, Consumable, NonConsumable, Subscription)

enum class LMPurchaseStore { AppStore, KorvPay };
BOOST_DESCRIBE_ENUM(LMPurchaseStore, AppStore, KorvPay)

enum class LMRestorePopupDisplayMode { Always, SuccessOnly, Never };

enum class LMBillingErrorType {
    Unknown,
    ServerValidation,
    NoInternet,
    UserCancelled,
    EmptyProductIds,
    MissingPaymentProvider,
    PurchaseInProgress,
    PurchaseIsPending,
    ProductAlreadyBought,
    ItemAlreadyOwned,
    NotOwned,
    PaymentInterrupted,
    BadDeepLinkParameters,
    MissingWebPageURL,
    OffstoreWebPageURLMissing,
    WebPageEmptyResponse,
    OffstoreWebPageEmptyResponse,
    WebPageBadResponse,
    OffstoreWebPageBadResponse,
    Redirect,
    ProductNotSupported,
    GoogleServiceDisconnected
};
BOOST_DESCRIBE_ENUM(LMBillingErrorType, Unknown, ServerValidation, NoInternet, UserCancelled, EmptyProductIds,
                    MissingPaymentProvider, PurchaseInProgress, PurchaseIsPending, ProductAlreadyBought,
                    ItemAlreadyOwned, NotOwned, PaymentInterrupted, BadDeepLinkParameters, MissingWebPageURL,
                    OffstoreWebPageURLMissing, WebPageEmptyResponse, OffstoreWebPageEmptyResponse, WebPageBadResponse,
                    OffstoreWebPageBadResponse, Redirect, ProductNotSupported, GoogleServiceDisconnected)

struct LMBillingError {
    std::string Message;
    LMBillingErrorType Type = LMBillingErrorType::Unknown;
};
BOOST_DESCRIBE_STRUCT(LMBillingError, (), (Message, Type))

/// What the game knows of a product.
struct LMProductInfo {
    LMProductType Type = LMProductType::Consumable;
    std::string Id;
};
BOOST_DESCRIBE_STRUCT(LMProductInfo, (), (Type, Id))

struct LMProductDiscount {
    std::string Id;
    float Price = 0;
    std::string LocalizedPrice;
    std::string PaymentMode;
    std::string CurrencyCode;
    std::string Period;
    std::string Token;
};
BOOST_DESCRIBE_STRUCT(LMProductDiscount, (), (Id, Price, LocalizedPrice, PaymentMode, CurrencyCode, Period, Token))

/// What the store knows of a product.
struct LMProduct {
    std::string Id;
    std::string Name;
    LMProductType Type = LMProductType::Consumable;
    std::string Description;
    float Price = 0;
    std::string CurrencyCode;
    bool IsKorvPayAvailable = false;
    std::string LocalizedPrice;
    std::string SubscriptionPeriod;
    std::vector<LMProductDiscount> SubscriptionDiscounts;
};
BOOST_DESCRIBE_STRUCT(LMProduct, (),
                      (Id, Name, Type, Description, Price, CurrencyCode, IsKorvPayAvailable, LocalizedPrice,
                       SubscriptionPeriod, SubscriptionDiscounts))

struct LMPurchaseOptions {
    std::optional<LMPurchaseStore> Store;
    int Quantity = 1;
    bool IsOfferPersonalized = false;
    std::optional<std::string> DiscountToken;
};
BOOST_DESCRIBE_STRUCT(LMPurchaseOptions, (), (Store, Quantity, IsOfferPersonalized, DiscountToken))

struct LMPurchasedProduct {
    std::string Id;
    std::string CurrencyCode;
    std::string LocalizedPrice;
    std::string Payload;
    LMPurchaseStore Store = LMPurchaseStore::AppStore;
    std::string Signature;
    std::string TransactionId;
    std::optional<LMProductType> Type;
    int Quantity = 0;
    std::string PurchaseToken;
};
BOOST_DESCRIBE_STRUCT(LMPurchasedProduct, (),
                      (Id, CurrencyCode, LocalizedPrice, Payload, Store, Signature, TransactionId, Type, Quantity,
                       PurchaseToken))

struct LMInAppSubscription {
    std::string productId;
    std::string transactionId;
    bool isActive = false;
    std::string autoRenewProductId;
    std::string status;
    std::string startDate;
    std::string expirationDate;
    bool isTrial = false;
    std::string gracePeriodEndDate;
    std::string cancelReason;
    bool wasIntro = false;
    bool wasTrial = false;
    std::string subscriptionGroupIdentifier;
};
BOOST_DESCRIBE_STRUCT(LMInAppSubscription, (),
                      (productId, transactionId, isActive, autoRenewProductId, status, startDate, expirationDate,
                       isTrial, gracePeriodEndDate, cancelReason, wasIntro, wasTrial, subscriptionGroupIdentifier))

} // namespace Lumeno

template <>
inline constexpr bool Engine::StoredByName<Lumeno::LMProductType> = true;

/// Its name in lower case. Any other text is `Unknown`.
template <>
struct Engine::StoredForm<Lumeno::LMBillingErrorType> {
    using Stored = std::string;
    static Lumeno::LMBillingErrorType Read(const std::string& name);
    static std::string Write(Lumeno::LMBillingErrorType type);
};

// The native part's names for the members.
// clang-format off
#define LUMENO_STORED_AS(member, storedName) \
    template <> inline constexpr Engine::Stored Engine::StoredAs<&Lumeno::member> = {.name = storedName};
// clang-format on

LUMENO_STORED_AS(LMBillingError::Message, "message")
LUMENO_STORED_AS(LMBillingError::Type, "type")
LUMENO_STORED_AS(LMProductInfo::Type, "product_type")
LUMENO_STORED_AS(LMProductInfo::Id, "id")
LUMENO_STORED_AS(LMProductDiscount::Id, "id")
LUMENO_STORED_AS(LMProductDiscount::Price, "price")
LUMENO_STORED_AS(LMProductDiscount::LocalizedPrice, "localizedPrice")
LUMENO_STORED_AS(LMProductDiscount::PaymentMode, "paymentMode")
LUMENO_STORED_AS(LMProductDiscount::CurrencyCode, "currencyCode")
LUMENO_STORED_AS(LMProductDiscount::Period, "period")
LUMENO_STORED_AS(LMProductDiscount::Token, "token")
LUMENO_STORED_AS(LMProduct::Id, "id")
LUMENO_STORED_AS(LMProduct::Name, "name")
LUMENO_STORED_AS(LMProduct::Type, "type")
LUMENO_STORED_AS(LMProduct::Description, "description")
LUMENO_STORED_AS(LMProduct::Price, "price")
LUMENO_STORED_AS(LMProduct::CurrencyCode, "currencyCode")
LUMENO_STORED_AS(LMProduct::IsKorvPayAvailable, "isKorvPayAvailable")
LUMENO_STORED_AS(LMProduct::LocalizedPrice, "localizedPrice")
LUMENO_STORED_AS(LMProduct::SubscriptionPeriod, "subscriptionPeriod")
LUMENO_STORED_AS(LMProduct::SubscriptionDiscounts, "subscriptionDiscounts")
LUMENO_STORED_AS(LMPurchaseOptions::Store, "store")
LUMENO_STORED_AS(LMPurchaseOptions::Quantity, "quantity")
LUMENO_STORED_AS(LMPurchaseOptions::IsOfferPersonalized, "isOfferPersonalized")
LUMENO_STORED_AS(LMPurchaseOptions::DiscountToken, "discountToken")
LUMENO_STORED_AS(LMPurchasedProduct::Id, "productId")
LUMENO_STORED_AS(LMPurchasedProduct::CurrencyCode, "currencyCode")
LUMENO_STORED_AS(LMPurchasedProduct::LocalizedPrice, "localizedPrice")
LUMENO_STORED_AS(LMPurchasedProduct::Payload, "payload")
LUMENO_STORED_AS(LMPurchasedProduct::Store, "store")
LUMENO_STORED_AS(LMPurchasedProduct::Signature, "signature")
LUMENO_STORED_AS(LMPurchasedProduct::TransactionId, "transactionId")
LUMENO_STORED_AS(LMPurchasedProduct::Type, "productType")
LUMENO_STORED_AS(LMPurchasedProduct::Quantity, "quantity")
LUMENO_STORED_AS(LMPurchasedProduct::PurchaseToken, "purchaseToken")
