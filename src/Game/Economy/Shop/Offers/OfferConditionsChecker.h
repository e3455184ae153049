#pragma once

#include "Game/Data/Sections/OfferConditionsGroup.h"
#include "Game/Economy/Shop/Offers/OfferConditionHandler.h"

namespace Game {

/// Watches a group of conditions. If they hold when it is made, they count as holding until its first reset. A group
/// without conditions holds for good.
class OfferConditionsChecker final : public BaseDisposable {
public:
    OfferConditionsChecker(const std::string& offerId, const OfferConditionsGroup& group);

    bool IsConditionFulfilled() const { return _isLatched || CheckConditionFulfilled(); }

    /// Whether they hold right now.
    bool CheckConditionFulfilled() const;

    /// After acting on them. Of a group that needs only one, those that do not hold go on as they were.
    void ResetConditions();

private:
    std::vector<Owned<IOfferConditionHandler>> _handlers;
    ConditionType _type;
    bool _isLatched = false;
};

} // namespace Game
