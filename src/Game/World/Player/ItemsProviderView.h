#pragma once

#include "Engine/Core/Subject.h"
#include "Game/World/Player/CarrierSpotView.h"

namespace Game {

/// The spot of an `ItemsProviderEntity`.
class ItemsProviderView final : public CarrierSpotView {
public:
    void BuildView(bool isNeedToShowCircle) { BeginToServe(isNeedToShowCircle); }

    /// In each physics step, once for each carrier that is served.
    const Subject<ItemCarryingView&>& OnCharacterTriggerStay() const { return _onCharacterTriggerStay; }

private:
    void HandleStay(ItemCarryingView& carrier) override { _onCharacterTriggerStay.Emit(carrier); }

    BOOST_DESCRIBE_CLASS(ItemsProviderView, (CarrierSpotView), (), (), ())

    Subject<ItemCarryingView&> _onCharacterTriggerStay{*this};
};

} // namespace Game
