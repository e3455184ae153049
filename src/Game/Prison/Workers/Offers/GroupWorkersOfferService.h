/*
 * Holds the table from product ids to crew levels and what is needed to act on a purchase.
 * Construction only fills the table; purchases are not heard until `Initialize` is called.
 */
#pragma once

#include "Engine/Container/Container.h"
#include "Game/Base/Prelude.h"

namespace Game {

class GlobalSaveService;
class GroupWorkersServiceLocator;
class PurchaseFlowService;
class UIService;
class WorkersAnalytics;
struct GroupWorkersOfferConfig;
struct OffersContent;
struct WorkersContent;

/// Turns purchases into the levels of crews. Those of a crew that this mode lacks go straight into the save.
class GroupWorkersOfferService final : public BaseDisposable, public IInitializable {
public:
    GroupWorkersOfferService(const GroupWorkersServiceLocator& crews, PurchaseFlowService& purchases,
                             WorkersAnalytics& analytics, UIService& ui, GlobalSaveService& saves,
                             const OffersContent& offers, const WorkersContent& workers);

    void Initialize() override;

private:
    struct Product {
        std::string groupType;
        // The level to raise the crew to, not a number of levels to add: 2 for the second small
        // slot.
        int level;
        // For analytics alone. It equals `level` for a small slot and is `WholeCrew` for the big
        // one.
        int slotNumber;
    };

    void AddProductsOf(const GroupWorkersOfferConfig& offer);
    void HandOut(const Product& product);

    // These references are not owned, so what they refer to must outlive this service.
    const GroupWorkersServiceLocator& _crews;
    PurchaseFlowService& _purchases;
    WorkersAnalytics& _analytics;
    UIService& _ui;
    GlobalSaveService& _saves;
    const WorkersContent& _workers;
    std::map<std::string, Product> _productsById;
};

} // namespace Game
