/*
 * Plays the store from a ledger kept in a JSON file. Purchase and Accept each change a copy of it
 * and hand that to Commit, which writes the file before it replaces the ledger in memory. A
 * purchase stays in nonConfirmed until Accept removes it, and whatever is not a consumable also
 * enters owned for good.
 */
#include "Lumeno/Local/LocalStore.h"

#include "Engine/Core/Files.h"
#include "Engine/Core/Log.h"
#include "Engine/Records/Json.h"

#include <algorithm>
#include <map>

namespace Lumeno {

using namespace Engine;

namespace {

constexpr const char* Currency = "USD";

float PriceOf(const std::string& productId)
{
    constexpr std::string_view File = "publisher/store-prices.json";
    constexpr float OfUnlisted = 0.99f;
    // Read on the first call and then kept, so an edited price list shows only in the next run. If
    // the read throws, the next call tries again.
    static const auto prices = FromJson<std::map<std::string, float>>(Content::Read(File), File);
    const auto price = prices.find(productId);
    return price != prices.end() ? price->second : OfUnlisted;
}

std::string LocalizedPriceOf(const std::string& productId)
{
    return fmt::format("${:.2f}", PriceOf(productId));
}

LMPurchaseResponse Refusal(LMBillingErrorType type, std::string message)
{
    return {.Error = LMBillingError{std::move(message), type}};
}

} // namespace

LocalStore::LocalStore(std::filesystem::path file) : _file(std::move(file))
{
    if (!std::filesystem::exists(_file))
        return;
    try {
        _ledger = FromJson<Ledger>(ReadFile(_file), _file.native());
    } catch (const std::exception& error) {
        const std::string keptAs = _file.native() + ".broken";
        Log::Error("The store starts empty, and its file is kept as '{}': {}", keptAs, error.what());
        std::error_code ignored;
        // The error_code form doesn't throw, so the store starts even if the broken file can't be
        // moved.
        std::filesystem::rename(_file, keptAs, ignored);
    }
}

LMFetchProduct LocalStore::Fetch(const std::vector<LMProductInfo>& products)
{
    LMFetchProduct reply;
    for (const auto& [type, id] : products)
        reply.Products.push_back({.Id = id,
                                  .Name = id,
                                  .Type = type,
                                  .Price = PriceOf(id),
                                  .CurrencyCode = Currency,
                                  .LocalizedPrice = LocalizedPriceOf(id)});
    return reply;
}

LMPurchaseResponse LocalStore::Purchase(const LMProductInfo& product, const LMPurchaseOptions& options)
{
    if (product.Id.empty())
        return Refusal(LMBillingErrorType::EmptyProductIds, "The product has no id.");
    // This comes before the test for confirmation, as a non-consumable that is bought but
    // unconfirmed is in both lists: it is refused as ItemAlreadyOwned.
    if (std::ranges::count(_ledger.owned, product.Id) > 0)
        return Refusal(LMBillingErrorType::ItemAlreadyOwned, fmt::format("'{}' is owned already.", product.Id));
    if (std::ranges::count(_ledger.nonConfirmed, product.Id, &LMPurchasedProduct::Id) > 0)
        return Refusal(LMBillingErrorType::ProductAlreadyBought,
                       fmt::format("The last purchase of '{}' is not confirmed yet.", product.Id));

    Ledger next = _ledger;
    // The number grows in the copy: 0 becomes 1 and gives "local-1", and if the write fails, the
    // next attempt gets that id again.
    const LMPurchasedProduct purchase{
        .Id = product.Id,
        .CurrencyCode = Currency,
        .LocalizedPrice = LocalizedPriceOf(product.Id),
        .Store = options.Store.value_or(LMPurchaseStore::AppStore),
        .TransactionId = fmt::format("local-{}", ++next.lastTransaction),
        .Type = product.Type,
        .Quantity = options.Quantity,
    };
    next.nonConfirmed.push_back(purchase);
    if (product.Type != LMProductType::Consumable)
        next.owned.push_back(product.Id);
    Commit(std::move(next));
    return {.Success = true, .PurchasedProduct = purchase};
}

void LocalStore::Accept(const LMPurchasedProduct& purchase)
{
    // The product's id is enough to find the purchase, since Purchase lets no second one wait. If
    // none waits, nothing is written.
    Ledger next = _ledger;
    if (std::erase_if(next.nonConfirmed, [&](const LMPurchasedProduct& open) { return open.Id == purchase.Id; }) > 0)
        Commit(std::move(next));
}

void LocalStore::Commit(Ledger ledger)
{
    WriteFile(_file, ToJson(ledger, {.indented = true}));
    _ledger = std::move(ledger);
}

} // namespace Lumeno
