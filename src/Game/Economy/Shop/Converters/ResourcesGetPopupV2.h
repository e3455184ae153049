#pragma once

#include "Game/Economy/Shop/Converters/ResourcesGetPopup.h"

namespace Game {

class ResourcesGetBuyAll;
class ResourcesGetBuyHard;

/// Below the rows: a button that buys them all, while two or more are open, and a pack of gems.
class ResourcesGetPopupV2 final : public ResourcesGetPopup {
public:
    void OnShow() override;

private:
    void BuildExtras() override;
    int CountOpenOrders() const;
    void HandleOrderChanged();

    Ref<ResourcesGetBuyAll> _buyAll;
    Ref<ResourcesGetBuyHard> _buyHard;
    Ref<PendraAnimator> _extrasAnimator;
    /// Seconds: after the rows, and after the panel that buys all.
    float _specialRootsDelay = 0;
    float _specialOfferDelay = 0;

    bool _isBuyAllShown = false;

    BOOST_DESCRIBE_CLASS(ResourcesGetPopupV2, (ResourcesGetPopup), (), (),
                         (_buyAll, _buyHard, _extrasAnimator, _specialRootsDelay, _specialOfferDelay))
};

} // namespace Game
