/*
 * Decides when the offers of workers and crews are used up or allowed, and registers them with
 * their popups. Condition handlers answer whether a condition of an offer holds now, while
 * trackers answer whether an offer has been purchased. Trackers recheck on an event, a crew's
 * level update or a purchase, and then read the current state of the crew or the saves instead of
 * keeping a flag. RegisterWorkerOffers ties each of these classes to its factory.
 */
#include "Game/Prison/Workers/Offers/WorkerOffers.h"

#include "Engine/Scene/ComponentTypes.h"
#include "Game/Data/Saved/ProductionWorkersSaveData.h"
#include "Game/Data/Sections/OfferConditionConfigs.h"
#include "Game/Data/Sections/WorkersContent.h"
#include "Game/Economy/Purchases/PurchaseFlowService.h"
#include "Game/Economy/Shop/Offers/BaseOfferTracker.h"
#include "Game/Economy/Shop/Offers/OfferConditionHandler.h"
#include "Game/Keys/GroupWorkerIds.h"
#include "Game/Prison/Workers/Crews/GroupWorkersServiceLocator.h"
#include "Game/Prison/Workers/Offers/GroupWorkersOfferPopup.h"
#include "Game/Prison/Workers/Offers/ProductionWorkerOfferPopup.h"
#include "Game/Prison/Workers/Offers/TwoLinkedWorkersOfferPopup.h"
#include "Game/Prison/Workers/ProductionWorkerEntity.h"
#include "Game/Services/Saves/GlobalSaveService.h"
#include "Game/Services/Timers/ICurrentGameMode.h"
#include "Game/World/Levels/EntitySearchService.h"

namespace Game {
namespace {

// Works for any config that has SlotsSmall and SlotBig. The big card's product comes last, so two
// small slots give three ids. Repeated ids are kept.
template <class Config>
std::vector<std::string> ProductsOfSlots(const Config& offer)
{
    std::vector<std::string> ids;
    for (const OfferSlotInfoSmall& slot : offer.SlotsSmall)
        ids.push_back(slot.ProductID);
    ids.push_back(offer.SlotBig.ProductID);
    return ids;
}

class AllExpeditionWorkersBoughtOfferConditionHandler final : public OfferConditionHandler {
public:
    using Config = AllExpeditionWorkersBoughtOfferCondition;
    // The crew is looked up once, here. In any mode but Expeditions _crew stays null, and the
    // condition is never fulfilled.
    explicit AllExpeditionWorkersBoughtOfferConditionHandler(const Config&)
    {
        if (_mode->CurrentGameMode() == GameMode::Expeditions)
            _crew = _crews->TryResolve(GroupWorkerIds::Expedition);
    }

    bool IsConditionFulfilled() const override { return _crew && !_crew->CanUpgradeWorkers(); }

private:
    Inject<ICurrentGameMode> _mode;
    Inject<GroupWorkersServiceLocator> _crews;
    // Not owned. Null means that there is no crew to judge, which must not be taken for a complete
    // one.
    const GroupWorkersService* _crew = nullptr;
};

class ProductionWorkerDemoUsedConditionHandler final : public OfferConditionHandler {
public:
    using Config = ProductionWorkerDemoUsedCondition;
    explicit ProductionWorkerDemoUsedConditionHandler(const Config& config) : _config(config) {}

    bool IsConditionFulfilled() const override
    {
        // Looked up anew at each check, so the answer follows the worker who is on the level now.
        // A missing worker counts as one whose try is unused.
        const auto* worker = _entities->GetEntityOrNull<ProductionWorkerEntity>(_config.Target);
        return worker && worker->IsDemoUsed();
    }

private:
    // Kept by reference, so the config must outlive the handler.
    const Config& _config;
    Inject<EntitySearchService> _entities;
};

/// Used up when the crew is complete. In a mode without that crew it has no products, and never is.
class GroupWorkersOfferTracker final : public BaseOfferTracker {
public:
    // The crew is resolved in the initializer list, which works because _crews is declared before
    // _crew. Keep the two fields in that order.
    explicit GroupWorkersOfferTracker(const GroupWorkersOfferConfig& offer)
        : BaseOfferTracker(offer), _offer(offer), _crew(_crews->TryResolve(offer.GroupWorkerId))
    {
        // Each new level may be the last one, so each triggers a recheck. Without a crew there is
        // nothing to listen to.
        if (_crew)
            RecheckOn(_crew->OnLevelUpdated());
    }

    bool WasOfferPurchased() const override { return _crew && !_crew->CanUpgradeWorkers(); }

    std::vector<std::string> GetAllProductIds() const override
    {
        return _crew ? ProductsOfSlots(_offer) : std::vector<std::string>();
    }

private:
    const GroupWorkersOfferConfig& _offer;
    Inject<GroupWorkersServiceLocator> _crews;
    const GroupWorkersService* _crew;
};

/// The base of those that are used up when production workers are hired.
class HiringOfferTracker : public BaseOfferTracker {
protected:
    explicit HiringOfferTracker(const OfferConfig& offer) : BaseOfferTracker(offer)
    {
        // IsHired reads nothing but the saves, so a purchase must be written there before this
        // event fires, or the recheck still finds the worker unhired.
        RecheckOn(_purchases->OnPurchased());
    }

    bool IsHired(const std::string& workerType) const
    {
        const auto& types = _saves->ProductionWorkersSaveData().WorkerTypes;
        // A type without saved data counts as not hired, and find does not add an entry for it.
        const auto type = types.find(workerType);
        return type != types.end() && type->second.IsPurchased;
    }

private:
    Inject<GlobalSaveService> _saves;
    Inject<PurchaseFlowService> _purchases;
};

/// An offer that hires nobody is used up from the start.
class ProductionWorkerOfferTracker final : public HiringOfferTracker {
public:
    // The type is looked up once through _workers, which must therefore stay declared before
    // _workerType.
    explicit ProductionWorkerOfferTracker(const ProductionWorkerOfferConfig& offer)
        : HiringOfferTracker(offer), _workerType(WorkerTypeOfOfferOrNull(*_workers, offer.ProductID))
    {
    }

    bool WasOfferPurchased() const override { return !_workerType || IsHired(*_workerType); }

private:
    Inject<const WorkersContent> _workers;
    // Points at a key inside the content's map, so it is valid as long as that entry is. Null if
    // no worker names this offer.
    const std::string* _workerType;
};

// The pair's offer outlives the first purchase: with one worker hired and the other not, it is
// still open, and it is used up when both are.
class TwoLinkedWorkersOfferTracker final : public HiringOfferTracker {
public:
    explicit TwoLinkedWorkersOfferTracker(const TwoLinkedWorkersOfferConfig& offer)
        : HiringOfferTracker(offer), _offer(offer)
    {
    }

    bool WasOfferPurchased() const override
    {
        return IsHired(_offer.ProductionWorker1) && IsHired(_offer.ProductionWorker2);
    }

    std::vector<std::string> GetAllProductIds() const override { return ProductsOfSlots(_offer); }

private:
    const TwoLinkedWorkersOfferConfig& _offer;
};

} // namespace

void RegisterWorkerOffers()
{
    RegisterComponent<ProductionWorkerOfferPopup, GroupWorkersOfferPopup, TwoLinkedWorkersOfferPopup,
                      GroupWorkersOfferPopupSlotSmall, GroupWorkersOfferPopupSlotMain,
                      GroupWorkersOfferPopupSlotDemo>();
    // Each handler names its config through its nested Config alias, while the trackers below are
    // registered with theirs as a second argument.
    OfferConditionsFactory::Register<AllExpeditionWorkersBoughtOfferConditionHandler,
                                     ProductionWorkerDemoUsedConditionHandler>();
    OfferTrackersFactory::Register<GroupWorkersOfferTracker, GroupWorkersOfferConfig>();
    OfferTrackersFactory::Register<ProductionWorkerOfferTracker, ProductionWorkerOfferConfig>();
    OfferTrackersFactory::Register<TwoLinkedWorkersOfferTracker, TwoLinkedWorkersOfferConfig>();
}

// Walks the workers in the map's order, so if two share an offer id the earlier one wins. The loop
// binds by reference, so the returned address is that of the map's own key and not of a copy that
// dies with the loop.
const std::string* WorkerTypeOfOfferOrNull(const WorkersContent& workers, const std::string& offerId)
{
    for (const auto& [type, worker] : workers.ProductionWorkers)
        if (worker.OfferId == offerId)
            return &type;
    return nullptr;
}

} // namespace Game
