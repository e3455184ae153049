/*
 * Talks to the store and follows each purchase until it is confirmed. Initialize fetches the
 * products, trying again until that works, then the owned products, then the unconfirmed
 * purchases. Receive keeps a purchase in _underWay and emits it, unless its transaction is already
 * recorded as granted. Listeners answer with NotifyGranted, which records the transaction, and
 * ConfirmWhenSaved tells the store once the save is on the disk. Restore emits a product without a
 * purchase, so nothing is left to confirm.
 */
#include "Game/Economy/Purchases/PurchaseService.h"

#include "Engine/Core/Completion.h"
#include "Engine/Core/Waits.h"
#include "Engine/Storage/Preferences.h"
#include "Game/Data/Sections/IProductsContainer.h"
#include "Lumeno/Lumeno.h"
#include "Lumeno/LumenoConfig.h"
#include "Toolkit/HalvexTools/AnalyticsErrorSender.h"

namespace Game {

using Lumeno::BillingError;
using Lumeno::LMProductType;
using Lumeno::LMPurchasedProduct;

namespace {

// An error with an empty message is no failure here, and its answer is processed like a successful
// one.
bool IsFailure(const BillingError& error)
{
    return error && !error->Message.empty();
}

// Both ids are compared, so two purchases of one consumable stay apart by their transactions. The
// result refers to the purchase and must not outlive it.
auto SameAs(const LMPurchasedProduct& purchase)
{
    return [&purchase](const LMPurchasedProduct& other) {
        return other.Id == purchase.Id && other.TransactionId == purchase.TransactionId;
    };
}

} // namespace

PurchaseService::PurchaseService(const IProductsContainer& productsContainer, CustomPrefs& prefs)
    : _productsContainer(productsContainer), _granted(prefs, GrantedKey)
{
}

void PurchaseService::Initialize()
{
    if (!std::exchange(_isStarted, true))
        InitializeAsync().Forget();
}

// Null for an id the store has not listed, and for all ids before the products are fetched. The
// pointer leads into _productsById.
const Lumeno::LMProduct* PurchaseService::GetProduct(std::string_view productId) const
{
    const auto product = _productsById.find(productId);
    return product == _productsById.end() ? nullptr : &product->second;
}

void PurchaseService::BuyProduct(const std::string& productId, const Lumeno::LMPurchaseOptions& options)
{
    if (!_isInitialized)
        return;
    // A purchase counts as restoring if it is not consumable and its id was known before Receive
    // adds it. An item already owned is restored, unless a purchase of it is still under way,
    // which counts as a failure. A pending purchase emits nothing, as it may still complete.
    // Everything else is a failure, even a success that brings no purchase.
    const auto onAnswer = [this, productId](bool success, const std::optional<LMPurchasedProduct>& purchase,
                                            const BillingError& error) {
        if (success && purchase)
            Receive(*purchase,
                    purchase->Type != LMProductType::Consumable && _knownPurchasedIds.contains(purchase->Id));
        else if (error && error->Type == Lumeno::LMBillingErrorType::ItemAlreadyOwned && !IsUnderWay(productId))
            Restore(productId);
        else if (!error || error->Type != Lumeno::LMBillingErrorType::PurchaseIsPending)
            _onPurchaseFailed.Emit(productId);
    };
    Lumeno::PurchaseProduct(*this, {TypeOfProduct(productId), productId}, onAnswer, options);
}

void PurchaseService::RestorePurchases()
{
    const auto onAnswer = [this](const std::vector<std::string>& ids, const auto&, const BillingError& error) {
        if (IsFailure(error)) {
            _onRestoreAnswered.Emit(std::nullopt);
            return;
        }
        for (const std::string& id : ids)
            if (!IsUnderWay(id))
                Restore(id);
        // Counts all ids the store named. Of three with one under way, two are restored and 3 is
        // emitted. An empty value means failure, while 0 means there was nothing to restore.
        _onRestoreAnswered.Emit(ids.size());
    };
    Lumeno::RestorePurchases(*this, onAnswer, Lumeno::LMRestorePopupDisplayMode::Always);
}

void PurchaseService::NotifyGranted(const PurchaseCompletedInfo& info)
{
    // Restored products come without a purchase, so there is no transaction to record or confirm.
    if (!info.Purchase)
        return;
    // An empty id must not be recorded, or Receive would take each later purchase without a
    // transaction id for granted.
    if (!info.Purchase->TransactionId.empty())
        _granted.Edit().insert(info.Purchase->TransactionId);
    ConfirmWhenSaved(*info.Purchase).Forget();
}

Task<> PurchaseService::InitializeAsync()
{
    while (true) {
        const bool isFetched = co_await TryFetchProducts();
        if (isFetched)
            break;
        co_await Seconds(RetrySeconds);
    }
    co_await FetchOwnedProducts();
    co_await ProcessNonConfirmed();
    Lumeno::config().nonConfirmedPurchaseReceived.Subscribe(*this, [this] {
        if (!_isProcessingNonConfirmed)
            ProcessNonConfirmed().Forget();
    });
}

Task<bool> PurchaseService::TryFetchProducts()
{
    std::vector<Lumeno::LMProductInfo> wanted;
    for (const IPurchaseProduct* product : _productsContainer.PurchaseProducts())
        wanted.push_back({product->GetProductType(), product->GetProductID()});

    // This is no coroutine: the local is gone at the return, and the copy in the callback
    // completes the task.
    const Completion<bool> fetched;
    const auto onAnswer = [this, fetched](const std::vector<Lumeno::LMProduct>& products, const BillingError& error) {
        if (IsFailure(error)) {
            AnalyticsErrorSender::SendAnalyticsError("[PurchaseService]: Init failed: " + error->Message);
        } else {
            for (const Lumeno::LMProduct& product : products)
                if (!product.Id.empty())
                    _productsById[product.Id] = product;
            _isInitialized = true;
            _onInitialized.Emit(products);
        }
        // False makes InitializeAsync try again after RetrySeconds.
        fetched.Complete(_isInitialized);
    };
    Lumeno::GetAvailableProducts(*this, wanted, onAnswer);
    return fetched.GetTask();
}

Task<> PurchaseService::FetchOwnedProducts()
{
    const Completion<> fetched;
    const auto onAnswer = [this, fetched](const std::vector<std::string>& ids, const auto&, const BillingError& error) {
        if (!IsFailure(error)) {
            // Consumables are left out, since they can be bought again and owning one says nothing
            // about the next.
            for (const std::string& id : ids)
                if (TypeOfProduct(id) != LMProductType::Consumable)
                    _knownPurchasedIds.insert(id);
            _onPurchasedProductsFetched.Emit(ids);
        }
        // Completes after a failure too, or InitializeAsync would never get to the unconfirmed
        // purchases.
        fetched.Complete();
    };
    Lumeno::GetPurchasedProducts(*this, onAnswer);
    return fetched.GetTask();
}

Task<> PurchaseService::ProcessNonConfirmed()
{
    _isProcessingNonConfirmed = true;
    const Completion<> processed;
    // The answer says nothing of what is granted after the question.
    const auto onAnswer = [this, processed, grantedBefore = _granted.Read()](
                              const std::vector<LMPurchasedProduct>& purchases, const BillingError& error) {
        if (!IsFailure(error)) {
            // A recorded transaction that the store no longer lists needs no record. With A and B
            // recorded and only B listed, A is erased, and Receive confirms B without emitting it
            // again.
            for (const std::string& id : grantedBefore)
                if (std::ranges::count(purchases, id, &LMPurchasedProduct::TransactionId) == 0)
                    _granted.Edit().erase(id);
            // The store counts these as owned already, but the player has got nothing yet.
            for (const LMPurchasedProduct& purchase : purchases)
                Receive(purchase, false);
        }
        _isProcessingNonConfirmed = false;
        processed.Complete();
    };
    Lumeno::GetNonConfirmedProducts(*this, onAnswer);
    return processed.GetTask();
}

void PurchaseService::Receive(const LMPurchasedProduct& purchase, bool isRestoring)
{
    // The store can report one purchase both as the answer to buying and among the unconfirmed.
    // The second report is dropped, or the product would be handed out twice.
    if (std::ranges::any_of(_underWay, SameAs(purchase)))
        return;
    _underWay.push_back(purchase);
    _knownPurchasedIds.insert(purchase.Id);
    // Granted before but not yet confirmed: only the confirmation is made up for.
    if (_granted.Read().contains(purchase.TransactionId))
        ConfirmWhenSaved(purchase).Forget();
    else
        _onPurchaseCompleted.Emit({purchase.Id, isRestoring, purchase.Store, purchase});
}

void PurchaseService::Restore(const std::string& productId)
{
    _knownPurchasedIds.insert(productId);
    _onPurchaseCompleted.Emit({.ProductId = productId, .IsRestoring = true});
}

bool PurchaseService::IsUnderWay(const std::string& productId) const
{
    return std::ranges::count(_underWay, productId, &LMPurchasedProduct::Id) > 0;
}

// Takes the purchase by value, because the coroutine outlives the caller's reference.
Task<> PurchaseService::ConfirmWhenSaved(LMPurchasedProduct purchase)
{
    constexpr double DiskRetrySeconds = 5;
    co_await Next(FramePoint::Commit);
    // Repeats until the save is on the disk. Were the store told earlier and the game killed, the
    // store would not report the purchase again and the product would be lost.
    while (!Preferences::Current().Flush()) {
        co_await RealSeconds(DiskRetrySeconds);
        co_await Next(FramePoint::Commit);
    }
    Preferences::Current().CopySoon();
    // If this fails, the store reports the purchase again.
    Lumeno::ConfirmPurchase(purchase, [](bool, const BillingError&) {});
    // Does not wait for the store's answer. If the purchase is reported again, Receive finds its
    // transaction in _granted and only confirms it.
    std::erase_if(_underWay, SameAs(purchase));
}

// An id that is not among the game's products counts as consumable, so FetchOwnedProducts does not
// note it as owned.
LMProductType PurchaseService::TypeOfProduct(std::string_view productId) const
{
    for (const IPurchaseProduct* product : _productsContainer.PurchaseProducts())
        if (product->GetProductID() == productId)
            return product->GetProductType();
    return LMProductType::Consumable;
}

} // namespace Game
