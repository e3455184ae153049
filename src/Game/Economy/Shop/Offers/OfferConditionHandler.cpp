/*
 * Maps the class of a condition's config to the function that makes its handler; registration
 * fills the map and CreateHandler reads it.
 */
#include "Game/Economy/Shop/Offers/OfferConditionHandler.h"

#include "Engine/Core/TypeName.h"
#include "Game/Data/Sections/OfferConditionsGroup.h"

#include <map>

namespace Game {
namespace {

std::map<std::type_index, OfferConditionsFactory::Creator>& ConditionCreators()
{
    // Built on the first call, so a registration can't come before the map exists.
    static std::map<std::type_index, OfferConditionsFactory::Creator> creators;
    return creators;
}

} // namespace

void OfferConditionsFactory::Add(std::type_index configClass, Creator creator)
{
    // Registering a class again replaces its creator.
    ConditionCreators()[configClass] = creator;
}

Owned<IOfferConditionHandler> OfferConditionsFactory::CreateHandler(const OfferConditionConfig& config,
                                                                    const std::string& offerId)
{
    // The match is exact: a class derived from a registered one needs its own entry.
    const auto creator = ConditionCreators().find(typeid(config));
    if (creator == ConditionCreators().end())
        throw std::out_of_range("The offer '" + offerId + "' has a " + TypeName(typeid(config)) +
                                ", for which no handler is registered");
    return creator->second(config, offerId);
}

} // namespace Game
