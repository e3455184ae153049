/*
 * Supplies just the content of the popup on top of `WorkersOfferPopupBase`, and looks the crew up
 * in `_crews` while building it.
 */
#pragma once

#include "Game/Prison/Workers/Offers/WorkersOfferPopupBase.h"

namespace Game {

class GroupWorkersServiceLocator;

/// Offers a crew, level by level.
class GroupWorkersOfferPopup final : public WorkersOfferPopupBase {
private:
    void BuildContent(const OfferConfig& offerConfig) override;

    Inject<GroupWorkersServiceLocator> _crews;

    BOOST_DESCRIBE_CLASS(GroupWorkersOfferPopup, (WorkersOfferPopupBase), (), (), ())
};

} // namespace Game
