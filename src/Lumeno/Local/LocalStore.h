#pragma once

#include "Lumeno/BridgeRecords.h"

#include <filesystem>

namespace Lumeno {

/// A store for testers: it has every product that is asked for, and takes no money. Like a real one, it remembers
/// across runs what was bought for good and what is not confirmed yet. A change that can't be written throws, and has
/// not happened.
class LocalStore {
public:
    explicit LocalStore(std::filesystem::path file);

    static LMFetchProduct Fetch(const std::vector<LMProductInfo>& products);

    /// Refuses what is owned already, and what still waits for its confirmation.
    LMPurchaseResponse Purchase(const LMProductInfo& product, const LMPurchaseOptions& options);
    void Accept(const LMPurchasedProduct& purchase);

    const std::vector<LMPurchasedProduct>& NonConfirmed() const { return _ledger.nonConfirmed; }
    LMPurchasedProductsInfo Owned() const { return {.ProductIds = _ledger.owned}; }

    struct Ledger {
        int64_t lastTransaction = 0;
        std::vector<std::string> owned;
        std::vector<LMPurchasedProduct> nonConfirmed;
    };

private:
    void Commit(Ledger ledger);

    std::filesystem::path _file;
    Ledger _ledger;
};
BOOST_DESCRIBE_STRUCT(LocalStore::Ledger, (), (lastTransaction, owned, nonConfirmed))

} // namespace Lumeno
