/*
 * Turns store calls into questions to the bridge and brings the JSON replies back to the callers
 * as records and errors. Apart from ConfirmPurchase, which is answered at once, requests go
 * through Ask, which files a reader under a new number and hands the bridge a reply function. The
 * reply hops to the main thread, where Answer takes the reader out and runs it. The reader parses
 * the JSON and calls the caller's callback.
 */
#include "Lumeno/LMStore.h"

#include "Engine/Records/Json.h"
#include "Lumeno/BridgeRecords.h"
#include "Lumeno/LMUtils.h"
#include "Toolkit/HalvexTools/CallStack.h"

namespace Lumeno {

using namespace Engine;

namespace {

/// How the errors of one kind of reply are worded.
struct Wording {
    std::string_view prefix;
    // Used only when the reply is a JSON null: with "FetchProduct" the message ends in
    // "FetchProduct is null."
    std::string_view record;
};

constexpr Wording OfFetch{"[LumenoBridgeProductFetchCallback][Error] ", "FetchProduct"};
constexpr Wording OfPurchase{"[LumenoBridgePurchasingProductCallback][Error] ", "PurchaseResponse"};
constexpr Wording OfOwned{"[LumenoBridgePurchaseProductCallback][Error] ", "PurchaseResponse"};

// Where the error is set, the record holds its defaults, so callbacks get empty lists or a false
// success and need no special case.
template <class Record>
struct Parsed {
    Record record;
    BillingError error;
};

template <class Record>
Parsed<Record> Parse(const std::string& json, const Wording& wording)
{
    // Also the path of a question that threw, for Ask then answers with an empty string.
    if (json.empty())
        return {.error = LMBillingError{fmt::format("{}Invalid json data.", wording.prefix)}};
    try {
        // Read as an optional, so that a JSON null is told apart from malformed text, which
        // throws.
        if (auto record = FromJson<std::optional<Record>>(json, "the reply of the store"))
            return {.record = std::move(*record)};
        return {.error = LMBillingError{fmt::format("{}{} is null.", wording.prefix, wording.record)}};
    } catch (const std::exception& error) {
        // The log gets the prefix and the call stack; the caller gets the bare message.
        LMUtils::HandleError(fmt::format("{}{}, {}", wording.prefix, error.what(), HalvexTools::CallStack()));
        return {.error = LMBillingError{error.what()}};
    }
}

auto OwnedProductsReader(OwnedProductsCallback callback)
{
    return [callback = std::move(callback)](const std::string& json) {
        const auto [reply, error] = Parse<LMPurchasedProductsInfo>(json, OfOwned);
        // An error from parsing goes first; the one inside the reply counts only if the reply
        // could be read.
        callback(reply.ProductIds, reply.ActiveSubscriptions, error ? error : reply.Error);
    };
}

} // namespace

void LMStore::GetAvailableProducts(const std::vector<LMProductInfo>& products, ProductsCallback callback)
{
    // Answered inside the call, without asking the bridge.
    if (products.empty())
        return callback({}, LMBillingError{"Invalid argument. Product ids array is empty."});

    // The question may capture by reference because Ask runs it before returning. The reader
    // outlives this call, so it owns the callback.
    Ask([&](auto reply) { _bridge.fetchProducts(ToJson(products), reply); },
        [callback = std::move(callback)](const std::string& json) {
            const auto [reply, error] = Parse<LMFetchProduct>(json, OfFetch);
            callback(reply.Products, error ? error : reply.Error);
        });
}

void LMStore::GetPurchasedProducts(OwnedProductsCallback callback)
{
    Ask([&](auto reply) { _bridge.getPurchasedProducts(reply); }, OwnedProductsReader(std::move(callback)));
}

void LMStore::GetNonConfirmedProducts(NonConfirmedCallback callback)
{
    Ask([&](auto reply) { _bridge.getNonConfirmedProducts(reply); },
        [callback = std::move(callback)](const std::string& json) {
            // This reply is a bare array with no error member, so the only error to pass on is
            // that of parsing.
            const auto [purchases, error] = Parse<std::vector<LMPurchasedProduct>>(json, OfFetch);
            callback(purchases, error);
        });
}

void LMStore::PurchaseProduct(const LMProductInfo& product, PurchaseCallback callback, const LMPurchaseOptions& options,
                              Text offer, Text placement, Text extra)
{
    Ask([&](auto reply) { _bridge.purchaseProduct(ToJson(product), ToJson(options), offer, placement, extra, reply); },
        [callback = std::move(callback)](const std::string& json) {
            const auto [reply, error] = Parse<LMPurchaseResponse>(json, OfPurchase);
            callback(reply.Success, reply.PurchasedProduct, error ? error : reply.Error);
        });
}

// No reply is awaited: success means that the bridge took the purchase without throwing.
void LMStore::ConfirmPurchase(const LMPurchasedProduct& purchase, const ConfirmCallback& callback)
{
    BillingError error;
    try {
        _bridge.acceptProduct(ToJson(purchase));
    } catch (...) {
        LMUtils::HandleError(LMUtils::CaughtMessageWithTrace());
        error = LMBillingError{LMUtils::CaughtMessage()};
    }
    // Called outside the try block, so an exception from the callback is not mistaken for a
    // failure of the bridge.
    callback(!error, error);
}

void LMStore::RestorePurchases(OwnedProductsCallback callback, LMRestorePopupDisplayMode mode)
{
    Ask([&](auto reply) { _bridge.restoreProducts(reply, static_cast<int>(mode)); },
        OwnedProductsReader(std::move(callback)));
}

void LMStore::Ask(const std::function<void(ILumenoBridge::Reply)>& question, Reader reader)
{
    const int request = ++_lastRequest;
    // Filed before the question is put, because the reply may come at once or from another thread.
    _waiting[request] = std::move(reader);
    try {
        // The reply function holds its own copy of the thread service, so off the main thread it
        // reads nothing through the store's pointer; that is used in the posted task.
        question([this, threads = _threads, request](std::string json) {
            threads.RunOnMainThread([this, request, json = std::move(json)] { Answer(request, json); });
        });
    } catch (...) {
        LMUtils::HandleError(LMUtils::CaughtMessageWithTrace());
        // The caller still gets its answer, as an error, and before Ask returns. A reply that
        // comes later for this number finds no reader.
        Answer(request, "");
    }
}

void LMStore::Answer(int request, const std::string& json)
{
    // Taken out before it runs, so a second reply to the same request does nothing, and the
    // callback may put new questions that change the map.
    if (const auto waiting = _waiting.extract(request))
        waiting.mapped()(json);
}

} // namespace Lumeno
