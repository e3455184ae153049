/*
 * Makes one handler for each condition of the group and combines their answers by the group's
 * type, with a latch on top for the state found at creation.
 */
#include "Game/Economy/Shop/Offers/OfferConditionsChecker.h"

#include <algorithm>

namespace Game {

OfferConditionsChecker::OfferConditionsChecker(const std::string& offerId, const OfferConditionsGroup& group)
    : _type(group.Type)
{
    for (const auto& condition : group.Conditions)
        _handlers.emplace_back(*this, OfferConditionsFactory::CreateHandler(*condition, offerId));
    // Must follow the loop, since it asks the handlers just made.
    _isLatched = CheckConditionFulfilled();
}

bool OfferConditionsChecker::CheckConditionFulfilled() const
{
    // Needed for the Any type, as any_of is false for an empty range.
    if (_handlers.empty())
        return true;
    const auto holds = [](const Owned<IOfferConditionHandler>& handler) { return handler->IsConditionFulfilled(); };
    switch (_type) {
    case ConditionType::All: return std::ranges::all_of(_handlers, holds);
    case ConditionType::Any: return std::ranges::any_of(_handlers, holds);
    }
    return false;
}

void OfferConditionsChecker::ResetConditions()
{
    _isLatched = false;
    for (const Owned<IOfferConditionHandler>& handler : _handlers)
        if (_type == ConditionType::All || handler->IsConditionFulfilled())
            handler->ResetHandler();
}

} // namespace Game
