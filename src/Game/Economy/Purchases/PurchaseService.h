#pragma once

#include "Engine/Core/Subject.h"
#include "Engine/Core/Task.h"
#include "Game/Services/Saves/SaveRecord.h"
#include "Lumeno/StoreCallbacks.h"

#include <map>
#include <set>
#include <string_view>

namespace Game {

class IProductsContainer;

struct PurchaseCompletedInfo {
    std::string ProductId;
    /// It was owned before: what can be used up must not be given again.
    bool IsRestoring = false;
    Lumeno::LMPurchaseStore Store = Lumeno::LMPurchaseStore::AppStore;
    /// What the store waits to have confirmed. None for a restored purchase.
    std::optional<Lumeno::LMPurchasedProduct> Purchase{};
};

/// Talks to the store, and sees to it that what was paid for arrives exactly once, whenever the game is killed.
///
/// A purchase is reported, in this run and in every later one, until somebody calls `NotifyGranted`. Its transaction's
/// id is then saved together with the goods, and only when that is on the disk is the store told. A purchase that the
/// store reports under a saved id is only confirmed.
class PurchaseService final : public BaseDisposable {
public:
    /// The saved ids. They belong to this device's store, and stay out of the cloud save.
    static constexpr std::string_view GrantedKey = "GrantedTransactions";
    static constexpr double RetrySeconds = 60;

    PurchaseService(const IProductsContainer& productsContainer, CustomPrefs& prefs);

    /// Asks for the products until the store answers, then for what is owned and what is not confirmed.
    void Initialize();
    bool IsInitialized() const { return _isInitialized; }

    /// Null until the store has told of it.
    const Lumeno::LMProduct* GetProduct(std::string_view productId) const;

    /// Does nothing before `IsInitialized`. Of a payment that the store holds as pending, nobody hears until it is
    /// made. What the player owns already is restored.
    void BuyProduct(const std::string& productId, const Lumeno::LMPurchaseOptions& options);

    /// All that is owned is reported as completed once more.
    void RestorePurchases();
    /// With the number of products that are owned, or none if the store has failed.
    const Subject<std::optional<size_t>>& OnRestoreAnswered() const { return _onRestoreAnswered; }

    /// In the frame in which the goods are handed out.
    void NotifyGranted(const PurchaseCompletedInfo& info);

    const Subject<PurchaseCompletedInfo>& OnPurchaseCompleted() const { return _onPurchaseCompleted; }

    /// With the product's id.
    const Subject<std::string>& OnPurchaseFailed() const { return _onPurchaseFailed; }

    const Subject<std::vector<Lumeno::LMProduct>>& OnInitialized() const { return _onInitialized; }
    const Subject<std::vector<std::string>>& OnPurchasedProductsFetched() const { return _onPurchasedProductsFetched; }

private:
    Task<> InitializeAsync();
    Task<bool> TryFetchProducts();
    Task<> FetchOwnedProducts();
    Task<> ProcessNonConfirmed();

    void Receive(const Lumeno::LMPurchasedProduct& purchase, bool isRestoring);
    void Restore(const std::string& productId);
    bool IsUnderWay(const std::string& productId) const;
    Task<> ConfirmWhenSaved(Lumeno::LMPurchasedProduct purchase);
    Lumeno::LMProductType TypeOfProduct(std::string_view productId) const;

    const IProductsContainer& _productsContainer;
    SaveRecord<std::set<std::string>> _granted;

    std::map<std::string, Lumeno::LMProduct, std::less<>> _productsById;
    std::set<std::string> _knownPurchasedIds;
    /// Received, and not confirmed yet.
    std::vector<Lumeno::LMPurchasedProduct> _underWay;
    bool _isStarted = false;
    bool _isInitialized = false;
    bool _isProcessingNonConfirmed = false;

    Subject<PurchaseCompletedInfo> _onPurchaseCompleted{*this};
    Subject<std::string> _onPurchaseFailed{*this};
    Subject<std::optional<size_t>> _onRestoreAnswered{*this};
    Subject<std::vector<Lumeno::LMProduct>> _onInitialized{*this};
    Subject<std::vector<std::string>> _onPurchasedProductsFetched{*this};
};

} // namespace Game
