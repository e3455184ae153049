#pragma once

#include "Engine/Container/Container.h"
#include "Game/Prison/Workers/ProductionWorkersShowFlow.h"

namespace Game {

class EntitySearchService;
class GlobalSaveService;
class PurchaseFlowService;
class UIService;
class WorkersAnalytics;
struct OffersContent;
struct TwoLinkedWorkersOfferConfig;
struct WorkersContent;

/// Turns purchases into hired production workers, and starts their tries. A worker's type is also his id on the map.
/// In either mode a purchase is saved at once, before the offers hear of it; the rest is show.
class ProductionWorkersService final : public BaseDisposable, public IInitializable {
public:
    ProductionWorkersService(PurchaseFlowService& purchases, const WorkersContent& workers, const OffersContent& offers,
                             GlobalSaveService& saves, const EntitySearchService& entities, WorkersAnalytics& analytics,
                             UIService& ui, ProductionWorkersShowFlow& showFlow);

    void Initialize() override;

    /// The try is saved now. The work begins when the camera has come.
    void RequestDemoShow(ProductionWorkerEntity& worker);
    void RequestDemoShow(ProductionWorkerEntity& first, ProductionWorkerEntity& second, bool isFirstTry);

private:
    void HandlePurchased(const std::string& productId);
    void HireOne(const std::string& workerType, const std::string& productId);
    void HirePair(const TwoLinkedWorkersOfferConfig& offer);
    /// The visit has no action for one who was bought before.
    ProductionWorkersShowFlow::Visit HireOneOfPair(const std::string& workerType);

    void MarkPurchased(const std::string& workerType);
    void MarkDemoCompleted(const std::string& workerType);
    ProductionWorkersShowFlow::Visit VisitToHired(const std::string& workerType);
    void SetToWork(const std::string& workerType);

    PurchaseFlowService& _purchases;
    const WorkersContent& _workers;
    const OffersContent& _offers;
    GlobalSaveService& _saves;
    const EntitySearchService& _entities;
    WorkersAnalytics& _analytics;
    UIService& _ui;
    ProductionWorkersShowFlow& _showFlow;
};

} // namespace Game
