#pragma once

#include "Game/Economy/Shop/Converters/ResourcesGetPopup.h"

namespace Game {

class ExpeditionResourceOfferService;
class ExpeditionResourceOfferView;
class PurchaseFlowService;

/// Below the rows: the running offer of expedition goods. Buying that closes the popup.
class ResourcesGetPopupV3 final : public ResourcesGetPopup {
private:
    void BuildExtras() override;
    void BuildOffer();

    Ref<ExpeditionResourceOfferView> _offerView;

    Inject<ExpeditionResourceOfferService> _offerService;
    Inject<PurchaseFlowService> _purchases;

    BOOST_DESCRIBE_CLASS(ResourcesGetPopupV3, (ResourcesGetPopup), (), (), (_offerView))
};

} // namespace Game
