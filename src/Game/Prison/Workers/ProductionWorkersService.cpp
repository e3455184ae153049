/*
 * Listens for store purchases and turns a product id into one hired worker or a linked pair. A new
 * hire is saved and tracked first; only then are popups closed and camera visits queued. Where a
 * visit is queued, its callback sets the worker to work, and where the player wasn't in an offer
 * it happens directly. Tries use the same show flow, but their data is committed by the entities
 * themselves. Purchases are heard only after Initialize.
 */
#include "Game/Prison/Workers/ProductionWorkersService.h"

#include "Game/Data/Saved/ProductionWorkersSaveData.h"
#include "Game/Data/Sections/OffersContent.h"
#include "Game/Economy/Purchases/PurchaseFlowService.h"
#include "Game/Prison/Workers/Offers/ProductionWorkerOfferPopup.h"
#include "Game/Prison/Workers/Offers/TwoLinkedWorkersOfferPopup.h"
#include "Game/Prison/Workers/Offers/WorkerOffers.h"
#include "Game/Prison/Workers/ProductionWorkerEntity.h"
#include "Game/Prison/Workers/WorkersAnalytics.h"
#include "Game/Services/Saves/GlobalSaveService.h"
#include "Game/Services/Screens/UIService.h"
#include "Game/World/Levels/EntitySearchService.h"
#include "Lumeno/Lumeno.h"
#include "Lumeno/LumenoGameConfig.h"

namespace Game {

namespace {

ProductionWorkersShowFlow::Visit VisitToTried(Ref<ProductionWorkerEntity> worker)
{
    // The demo view starts when this callback runs, not when the visit is made.
    return {worker, [worker] { worker->BeginDemoView(); }};
}

} // namespace

ProductionWorkersService::ProductionWorkersService(PurchaseFlowService& purchases, const WorkersContent& workers,
                                                   const OffersContent& offers, GlobalSaveService& saves,
                                                   const EntitySearchService& entities, WorkersAnalytics& analytics,
                                                   UIService& ui, ProductionWorkersShowFlow& showFlow)
    : _purchases(purchases),
      _workers(workers),
      _offers(offers),
      _saves(saves),
      _entities(entities),
      _analytics(analytics),
      _ui(ui),
      _showFlow(showFlow)
{
}

void ProductionWorkersService::Initialize()
{
    _purchases.OnPurchased().Subscribe(
        *this, [this](const PurchaseStatusInfo& purchase) { HandlePurchased(purchase.ProductId); });
}

void ProductionWorkersService::RequestDemoShow(ProductionWorkerEntity& worker)
{
    // Committing before queueing keeps the try on record however long the show has to wait.
    worker.CommitDemoData();
    _showFlow.EnqueueSingleShow(VisitToTried(worker));
}

void ProductionWorkersService::RequestDemoShow(ProductionWorkerEntity& first, ProductionWorkerEntity& second,
                                               bool isFirstTry)
{
    first.CommitDemoData(isFirstTry);
    second.CommitDemoData(isFirstTry);
    _showFlow.EnqueueDoubleShow(VisitToTried(first), VisitToTried(second));
}

void ProductionWorkersService::HandlePurchased(const std::string& productId)
{
    // A worker's own offer goes first, and its match ends the search. An id that fits neither a
    // worker nor a pair changes nothing.
    if (const std::string* workerType = WorkerTypeOfOfferOrNull(_workers, productId))
        return HireOne(*workerType, productId);
    for (const auto& offer : _offers.Offers) {
        // The list holds offers of several kinds; the cast gives null for the others, which are
        // passed over.
        const auto* pair = dynamic_cast<const TwoLinkedWorkersOfferConfig*>(offer.get());
        if (pair && pair->SlotBig.ProductID == productId)
            return HirePair(*pair);
    }
}

void ProductionWorkersService::HireOne(const std::string& workerType, const std::string& productId)
{
    MarkPurchased(workerType);

    auto* ownPopup = _ui.GetScreen<ProductionWorkerOfferPopup>();
    // An open pair popup closes on any single hire. The worker's own popup closes only if it shows
    // the product just bought.
    if (auto* pairPopup = _ui.GetScreen<TwoLinkedWorkersOfferPopup>()) {
        MarkDemoCompleted(workerType);
        pairPopup->Close(false);
    } else if (ownPopup && ownPopup->OfferId() == productId) {
        ownPopup->Close(false);
    } else {
        // The player has not asked for him just now, and is left alone.
        return SetToWork(workerType);
    }
    if (!Lumeno::gameConfig().OffersDebugOn)
        _showFlow.EnqueueSingleShow(VisitToHired(workerType));
}

void ProductionWorkersService::HirePair(const TwoLinkedWorkersOfferConfig& offer)
{
    // Both workers are saved before the popup closes, and each visit keeps its place: worker 1
    // first, then worker 2.
    ProductionWorkersShowFlow::Visit first = HireOneOfPair(offer.ProductionWorker1);
    ProductionWorkersShowFlow::Visit second = HireOneOfPair(offer.ProductionWorker2);
    if (auto* popup = _ui.GetScreen<TwoLinkedWorkersOfferPopup>())
        popup->Close(false);
    _showFlow.EnqueueDoubleShow(std::move(first), std::move(second));
}

ProductionWorkersShowFlow::Visit ProductionWorkersService::HireOneOfPair(const std::string& workerType)
{
    ProductionWorkersShowFlow::Visit visit = VisitToHired(workerType);
    // This check has to come before MarkPurchased, or every worker would look as if he had been
    // owned before. If worker 1 is owned and worker 2 is not, the first visit loses its callback
    // and the camera goes only to the second, who alone is saved and tracked.
    if (_saves.GetProductionWorkerTypeData(workerType).IsPurchased) {
        visit.onCameraReached = nullptr;
    } else {
        MarkPurchased(workerType);
        MarkDemoCompleted(workerType);
    }
    return visit;
}

void ProductionWorkersService::MarkPurchased(const std::string& workerType)
{
    _saves.SetProductionWorkerTypeData(workerType, {.IsPurchased = true});
    // One worker is gained where there were none, hence number 1 and a count before of 0.
    _analytics.TrackWorkerGet(workerType, 1, 0, WorkerSource::Store);
}

void ProductionWorkersService::MarkDemoCompleted(const std::string& workerType)
{
    // The record is read, changed in one flag and written back, so its other values stay as they
    // were.
    const auto save = _saves.GetProductionWorkerData(workerType);
    save->IsDemoUsed = true;
    _saves.SetProductionWorkerData(workerType, save);
}

ProductionWorkersShowFlow::Visit ProductionWorkersService::VisitToHired(const std::string& workerType)
{
    // The id is captured by value because the callback runs after this call has returned. An
    // entity that isn't found leaves the visit's worker empty, and ShowAsync drops such a visit.
    return {_entities.GetEntityOrNull<ProductionWorkerEntity>(TargetType::ProductionWorker, workerType),
            [this, workerType] { SetToWork(workerType); }};
}

void ProductionWorkersService::SetToWork(const std::string& workerType)
{
    for (const auto& worker : _entities.GetEntities<ProductionWorkerEntity>(TargetType::ProductionWorker))
        if (worker->WorkerType() == workerType)
            worker->HandlePurchase();
}

} // namespace Game
