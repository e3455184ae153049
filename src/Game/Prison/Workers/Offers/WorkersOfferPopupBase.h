#pragma once

#include "Game/Economy/Shop/Offers/OfferPopupBase.h"
#include "Game/Prison/Workers/Offers/GroupWorkersOfferPopupSlotDemo.h"
#include "Game/Prison/Workers/Offers/GroupWorkersOfferPopupSlots.h"

namespace Game {

/// What the popups of a crew and of a pair share: a way to try them, a row of cards to hire them one by one, and a big
/// card for all. Whoever hands out a purchase closes it. Its template is `Base/WorkersOfferPopup`.
class WorkersOfferPopupBase : public OfferPopupBase {
public:
    /// For the tutorial's finger. It is there only while the free try is offered.
    SceneObject& PivotFreeButton() const { return _demoSlot->TryButton(); }
    bool OffersFreeTry() const { return _demoSlot->Mode() == DemoSlotMode::FirstTry; }

protected:
    GroupWorkersOfferPopupSlotSmall& AddSlot(const AssetLink<Template>& look, const OfferSlotInfoSmall& slotInfo,
                                             const WorkersLevel* level, OfferSlotState state);
    static DemoSlotMode ResolveDemoSlotMode(bool isFreeTryLeft, bool hasTrials, const GameTimer* cooldownTimer);

    Inject<const ABTestsContent> _abTests;
    Ref<GroupWorkersOfferPopupSlotMain> _mainSlot;
    Ref<GroupWorkersOfferPopupSlotDemo> _demoSlot;

private:
    void HandleLockedSlotClicked();

    Ref<SceneObject> _slotsRoot;
    Ref<SceneObject> _unavailableMessageRoot;

    BOOST_DESCRIBE_CLASS(WorkersOfferPopupBase, (OfferPopupBase), (), (_mainSlot, _demoSlot),
                         (_slotsRoot, _unavailableMessageRoot))
};

} // namespace Game
