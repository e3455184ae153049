#pragma once

#include "Game/Prison/Workers/Offers/WorkersOfferPopupBase.h"

namespace Game {

class EntitySearchService;
class ProductionWorkersService;
struct TwoLinkedWorkersOfferConfig;

/// Offers two production workers of one chain. They are tried together, on the terms of the second.
class TwoLinkedWorkersOfferPopup final : public WorkersOfferPopupBase {
private:
    void BuildContent(const OfferConfig& offerConfig) override;
    void BuildGameplayView(const TwoLinkedWorkersOfferConfig& offer, const TrialContent& trial);
    /// Needs no workers on the level.
    void BuildDebugView(const TwoLinkedWorkersOfferConfig& offer, const TrialContent& trial);

    Inject<const WorkersContent> _workersContent;
    Inject<EntitySearchService> _entities;
    Inject<ProductionWorkersService> _workers;

    BOOST_DESCRIBE_CLASS(TwoLinkedWorkersOfferPopup, (WorkersOfferPopupBase), (), (), ())
};

} // namespace Game
