/*
 * Fills the popup for a linked pair: a small card per slot, a demo card to try both workers, and a
 * big card. BuildContent finds the trial terms of the second worker, then takes either the debug
 * view or the gameplay view, and builds the big card last in both cases. The gameplay view reads
 * the state of the two workers on the level, so the cards show what held when the popup was built.
 */
#include "Game/Prison/Workers/Offers/TwoLinkedWorkersOfferPopup.h"

#include "Game/Base/Lookup.h"
#include "Game/Data/Sections/ABTestsContent.h"
#include "Game/Data/Sections/OfferConfig.h"
#include "Game/Prison/Workers/ProductionWorkerEntity.h"
#include "Game/Prison/Workers/ProductionWorkersService.h"
#include "Game/Prison/Workers/WorkersAnalytics.h"
#include "Game/ResourceMap/Shared_UI/GroupWorkersOfferSlotTwoInRow.h"
#include "Game/World/Levels/EntitySearchService.h"
#include "Lumeno/Lumeno.h"
#include "Lumeno/LumenoGameConfig.h"

namespace Game {

using ResourceMap::Shared_UI::GroupWorkersOfferSlotTwoInRow;

void TwoLinkedWorkersOfferPopup::BuildContent(const OfferConfig& offerConfig)
{
    // Casting to a reference throws std::bad_cast if the popup is given another kind of offer.
    const auto& offer = dynamic_cast<const TwoLinkedWorkersOfferConfig&>(offerConfig);
    // Looked up before the views part ways, so the second worker must be in the content even for
    // the debug view.
    const TrialContent& trial =
        GetEntry(_workersContent->ProductionWorkers, offer.ProductionWorker2, "Workers.ProductionWorkers").Trial;
    if (Lumeno::gameConfig().OffersDebugOn)
        BuildDebugView(offer, trial);
    else
        BuildGameplayView(offer, trial);
    _mainSlot->BuildView(offer.SlotBig, nullptr);
}

void TwoLinkedWorkersOfferPopup::BuildGameplayView(const TwoLinkedWorkersOfferConfig& offer, const TrialContent& trial)
{
    const Ref<ProductionWorkerEntity> first =
        _entities->GetEntity<ProductionWorkerEntity>(TargetType::ProductionWorker, offer.ProductionWorker1);
    // The id that found the content entry in BuildContent now finds the entity, so it has to fit
    // both.
    const Ref<ProductionWorkerEntity> second =
        _entities->GetEntity<ProductionWorkerEntity>(TargetType::ProductionWorker, offer.ProductionWorker2);

    // Slot 0 stands for the first worker, and later slots for the second. Bought is tested before
    // Locked: if the second is owned and the first is not, the cards read Available, Bought. If
    // neither is owned, they read Available, Locked.
    for (size_t index = 0; index < offer.SlotsSmall.size(); ++index) {
        OfferSlotState state = OfferSlotState::Available;
        if ((index == 0 ? first : second)->IsPurchased())
            state = OfferSlotState::Bought;
        else if (index > 0 && !first->IsPurchased())
            state = OfferSlotState::Locked;
        AddSlot(GroupWorkersOfferSlotTwoInRow, offer.SlotsSmall[index], nullptr, state);
    }

    const std::shared_ptr<GameTimer> cooldown = second->TrialCooldownTimer();
    const DemoSlotMode mode =
        ResolveDemoSlotMode(second->IsDemoAvailable(), _abTests->WorkersTrialEnabled, cooldown.get());
    // The click handler keeps its own references to both workers. The source of the click decides
    // whether the request counts as the free try or as a trial.
    _demoSlot->BuildView(offer.LocalizedName, offer.Description, mode, cooldown.get(), trial,
                         [this, first, second](std::string_view source) {
                             Close(false);
                             _workers->RequestDemoShow(*first, *second, source == WorkerSource::FirstTry);
                         });
}

void TwoLinkedWorkersOfferPopup::BuildDebugView(const TwoLinkedWorkersOfferConfig& offer, const TrialContent& trial)
{
    for (const OfferSlotInfoSmall& slot : offer.SlotsSmall)
        AddSlot(GroupWorkersOfferSlotTwoInRow, slot, nullptr, OfferSlotState::Available);
    // FirstTry needs no cooldown timer, so null will do, and the button merely closes the popup.
    _demoSlot->BuildView(offer.LocalizedName, offer.Description, DemoSlotMode::FirstTry, nullptr, trial,
                         [this](std::string_view) { Close(false); });
}

} // namespace Game
