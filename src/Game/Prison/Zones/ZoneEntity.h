#pragma once

#include "Game/World/Destruction/StageRubble.h"
#include "Game/World/Stages/StagedEntity.h"

namespace Game {

class CellEntity;
class DestructibleObjectEntity;
class FogOfDestructibleEntity;
class IInstantOfferPlaces;
struct ZoneConfig;
struct ZoneStageConfig;

class ZoneView final : public StagedView {
    BOOST_DESCRIBE_CLASS(ZoneView, (StagedView), (), (), ())
};

/// One built stage of a zone, with the rooms that it brings.
class ZoneStageEntity final : public StageEntity {
public:
    ZoneStageEntity(SceneObject& view, const std::string& zoneId, const ZoneStageConfig& config);

private:
    Inject<IInstantOfferPlaces> _offerPlaces;
};

/// A piece of the map. It has stages of its own, and owns all the rooms and facilities that stand on it.
class ZoneEntity final : public StagedEntity {
public:
    explicit ZoneEntity(const ZoneConfig& config);

    void Build() override;

    const ZoneConfig& Config() const { return _config; }

    /// Both in the order of the record. A fog that has lifted is empty.
    const std::vector<Ref<CellEntity>>& Cells() const { return _cells; }
    const std::vector<Ref<FogOfDestructibleEntity>>& FogEntities() const { return _fogEntities; }

    /// Null unless one of its stages has brought it, and it stands.
    DestructibleObjectEntity* GetDestructibleObjectEntityByID(const std::string& objectId) const;

private:
    Owned<StageEntity> CreateStage(int stageIndex, SceneObject& view) override;
    void CreateRooms();
    void ClearRubbleOf(int stageIndex);

    Inject<DestructibleObjectsTrackerService> _destructibles;
    const ZoneConfig& _config;
    StageRubble _rubble;
    std::vector<Ref<CellEntity>> _cells;
    std::vector<Ref<FogOfDestructibleEntity>> _fogEntities;
};

} // namespace Game
