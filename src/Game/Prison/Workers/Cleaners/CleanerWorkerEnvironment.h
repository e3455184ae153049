/*
 * Tells the crew's service where cleaners belong and which template they are made from. The places
 * on the stand and the places at work come from the same lookup.
 */
#pragma once

#include "Game/Keys/GroupWorkerIds.h"
#include "Game/Prison/Workers/Crews/GroupWorkersStandEntity.h"
#include "Game/ResourceMap/Prison_Templates_Characters/CleanerWorker.h"

namespace Game {

/// The cleaning crew has no place but its stand: bought or not, they rest there.
class CleanerWorkerEnvironment final : public IGroupWorkerEnvironment {
public:
    // The search service is kept by reference and must outlive this object.
    explicit CleanerWorkerEnvironment(const EntitySearchService& entities) : _entities(entities) {}

    std::string_view GroupType() const override { return GroupWorkerIds::Cleaner; }
    CrewPositions GetStandPositions() const override
    {
        return GroupWorkersStandEntity::PositionsOf(_entities, GroupType());
    }
    // If the lookup finds nothing, this is empty too, and
    // `GroupWorkersBehaviourService::CollectPositions` gives up the start of the crew.
    CrewPositions GetPurchasedPositions() const override { return GetStandPositions(); }
    AssetLink<Template> GetWorkerTemplate() const override
    {
        return ResourceMap::Prison_Templates_Characters::CleanerWorker;
    }

private:
    const EntitySearchService& _entities;
};

} // namespace Game
