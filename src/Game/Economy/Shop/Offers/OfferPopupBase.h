#pragma once

#include "Game/Economy/Hud/PopupWithCounters.h"

namespace Game {

class PurchaseFlowService;
struct OfferConfig;

/// The base of the popups that `OfferService` opens.
class OfferPopupBase : public PopupWithCounters {
public:
    /// Both records must outlive it.
    void BuildView(const OfferConfig& offerConfig, const OfferConfig* reroutedFrom);

    /// The offer that was asked for, if this one is shown in its place.
    const OfferConfig* ReroutedFrom() const { return _reroutedFrom; }

protected:
    /// Between the frame and the show.
    virtual void BuildContent(const OfferConfig& offerConfig) = 0;

    /// The button, a `Base/StoreButton`, shows the product's price and buys it.
    void SellWith(Button& button, const std::string& productId);
    void CloseWhenPurchased(const std::string& productId);

private:
    Inject<PurchaseFlowService> _purchases;
    const OfferConfig* _reroutedFrom = nullptr;

    BOOST_DESCRIBE_CLASS(OfferPopupBase, (PopupWithCounters), (), (), ())
};

} // namespace Game
