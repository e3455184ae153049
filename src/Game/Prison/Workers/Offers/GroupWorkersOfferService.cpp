/*
 * Turns bought products into crew levels. The constructor maps the products of the crew offers to
 * a crew and a level, `Initialize` starts listening for purchases, and `HandOut` raises the level.
 * Purchases of products outside the map are ignored here.
 */
#include "Game/Prison/Workers/Offers/GroupWorkersOfferService.h"

#include "Game/Base/Lookup.h"
#include "Game/Data/Saved/GroupWorkersAllSaveData.h"
#include "Game/Data/Sections/OffersContent.h"
#include "Game/Economy/Purchases/PurchaseFlowService.h"
#include "Game/Prison/Workers/Crews/GroupWorkersServiceLocator.h"
#include "Game/Prison/Workers/Offers/GroupWorkersOfferPopup.h"
#include "Game/Prison/Workers/WorkersAnalytics.h"
#include "Game/Services/Screens/UIService.h"

namespace Game {

GroupWorkersOfferService::GroupWorkersOfferService(const GroupWorkersServiceLocator& crews,
                                                   PurchaseFlowService& purchases, WorkersAnalytics& analytics,
                                                   UIService& ui, GlobalSaveService& saves, const OffersContent& offers,
                                                   const WorkersContent& workers)
    : _crews(crews), _purchases(purchases), _analytics(analytics), _ui(ui), _saves(saves), _workers(workers)
{
    for (const auto& offer : offers.Offers)
        if (const auto* ofCrew = dynamic_cast<const GroupWorkersOfferConfig*>(offer.get()))
            AddProductsOf(*ofCrew);
}

void GroupWorkersOfferService::AddProductsOf(const GroupWorkersOfferConfig& offer)
{
    // Three small slots give the levels 1, 2 and 3. The big product then takes the 3 left in
    // `level`, so it brings the crew to the same level as the last small one. A product id that
    // comes twice keeps its later entry.
    int level = 0;
    for (const OfferSlotInfoSmall& slot : offer.SlotsSmall) {
        ++level;
        _productsById[slot.ProductID] = {offer.GroupWorkerId, level, level};
    }
    _productsById[offer.SlotBig.ProductID] = {offer.GroupWorkerId, level, WorkersAnalytics::WholeCrew};
}

void GroupWorkersOfferService::Initialize()
{
    _purchases.OnPurchased().Subscribe(*this, [this](const PurchaseStatusInfo& purchase) {
        if (const auto product = _productsById.find(purchase.ProductId); product != _productsById.end())
            HandOut(product->second);
    });
}

void GroupWorkersOfferService::HandOut(const Product& product)
{
    GroupWorkersSaveService save(_saves, product.groupType);
    const TrialContent& trial = GetEntry(_workers.GroupWorkers, product.groupType, "Workers.GroupWorkers").Trial;
    // This must stay ahead of the upgrade, so that the level read from the save is the one held
    // before this purchase.
    _analytics.TrackWorkerGet(trial.AnalyticsName, product.slotNumber, save.SaveData().WorkersLevel,
                              WorkerSource::Store);

    // `TryResolve` and not `Resolve`, which would throw for a crew that this mode lacks, and the
    // purchase would not be handed out.
    if (GroupWorkersService* crew = _crews.TryResolve(product.groupType))
        crew->UpgradeWorkersLevel(product.level);
    else
        save.UpgradeWorkersLevel(product.level);

    // A purchase can arrive with no such popup open.
    if (auto* popup = _ui.GetScreen<GroupWorkersOfferPopup>())
        popup->Close(false);
}

} // namespace Game
