#pragma once

#include "Game/World/Levels/MapEntity.h"
#include "Game/World/Stages/StagesControllerEntity.h"

namespace Game {

/// A map entity with stages, whatever they look like. Most are a `StagedEntity`.
class UpgradableEntity : public MapEntity {
public:
    StagesControllerEntity& Stages() const final { return *_stages; }
    bool HasStages() const final { return static_cast<bool>(_stages); }

protected:
    using MapEntity::MapEntity;

    /// Its stages are saved under its id. Those that it has reached are built inside the call; `Stages` works by then.
    void CreateStagesController(StagesSetup setup)
    {
        _stages = Make<StagesControllerEntity>(Id(), std::move(setup));
        _stages->Initialize();
    }

private:
    Owned<StagesControllerEntity> _stages{*this};
};

} // namespace Game
