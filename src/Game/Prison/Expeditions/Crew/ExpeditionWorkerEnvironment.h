#pragma once

#include "Game/Prison/Workers/Crews/IGroupWorkerEnvironment.h"

namespace Game {

class EntitySearchService;
class ICurrentGameMode;

/// In a dump the expedition crew works, and rests by its box. In the prison it sits on the truck.
class ExpeditionWorkerEnvironment final : public IGroupWorkerEnvironment {
public:
    ExpeditionWorkerEnvironment(const EntitySearchService& entities, const ICurrentGameMode& mode)
        : _entities(entities), _mode(mode)
    {
    }

    std::string_view GroupType() const override;
    CrewPositions GetStandPositions() const override;
    CrewPositions GetPurchasedPositions() const override;
    AssetLink<Template> GetWorkerTemplate() const override;
    Vector3 GetSpawnPosition(Vector3 fromPoint) const override { return IsAway() ? Flat(fromPoint) : fromPoint; }

private:
    bool IsAway() const;

    const EntitySearchService& _entities;
    const ICurrentGameMode& _mode;
};

} // namespace Game
