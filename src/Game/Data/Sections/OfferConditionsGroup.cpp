/*
 * Tells whether a condition group contains one that never holds.
 */
#include "Game/Data/Sections/OfferConditionsGroup.h"

#include "Game/Data/Sections/OfferConditionConfigs.h"

#include <algorithm>

namespace Game {

// Pure virtual, yet derived destructors call it, so it needs a body.
OfferConditionConfig::~OfferConditionConfig() = default;

bool OfferConditionsGroup::HasAlwaysLockedCondition() const
{
    return std::ranges::any_of(Conditions, [](const auto& condition) {
        return dynamic_cast<const AlwaysLockedOfferCondition*>(condition.get()) != nullptr;
    });
}

} // namespace Game
