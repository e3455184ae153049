/*
 * Holds the registry that leads from the class of an offer's config to the function that makes its
 * tracker. Registration has to come before `CreateTracker`, which throws for an unknown class.
 */
#include "Game/Economy/Shop/Offers/BaseOfferTracker.h"

#include "Engine/Core/TypeName.h"

#include <map>

namespace Game {
namespace {

std::map<std::type_index, OfferTrackersFactory::Creator>& TrackerCreators()
{
    // Created on first use, so the order of static initialization does not matter.
    static std::map<std::type_index, OfferTrackersFactory::Creator> creators;
    return creators;
}

} // namespace

void OfferTrackersFactory::Add(std::type_index configClass, Creator creator)
{
    // A second registration for the same class replaces the first.
    TrackerCreators()[configClass] = creator;
}

Owned<BaseOfferTracker> OfferTrackersFactory::CreateTracker(const OfferConfig& config)
{
    // Finds the config's exact class, so one registered for its base does not help.
    const auto creator = TrackerCreators().find(typeid(config));
    if (creator == TrackerCreators().end())
        throw std::out_of_range("config: The offer '" + config.OfferID() + "' is a " + TypeName(typeid(config)) +
                                ", for which no tracker is registered");
    return creator->second(config);
}

} // namespace Game
