#pragma once

#include "Game/Data/Map/NeedsRoomConfig.h"
#include "Game/Prison/Rooms/Needs/INeedsRoom.h"
#include "Game/World/Destruction/StageRubble.h"
#include "Game/World/Stages/BuildingWork.h"
#include "Game/World/Stages/StagedEntity.h"

namespace Game {

class InteractionTooltipZoneEntity;
class PrisonersProperties;
class RescuableWorkerEntity;
class ShelfEntity;
class StackOfMoneyEntity;
struct NeedsRoomsContent;
struct PrisonersContent;

/// On a stage object from which the next stage is built with goods and time.
class NeedsRoomStageView final : public Component {
public:
    /// May be empty.
    const Ref<SceneObject>& BuildingVfxSpawnPoint() const { return _buildingVfxSpawnPoint; }

private:
    Ref<SceneObject> _buildingVfxSpawnPoint;
    BOOST_DESCRIBE_CLASS(NeedsRoomStageView, (Component), (), (), (_buildingVfxSpawnPoint))
};

/// One built stage of a needs room, with the places, queues and shelves that it brings.
class NeedsRoomStageEntity final : public StageEntity {
public:
    NeedsRoomStageEntity(SceneObject& view, const NeedsRoomConfig& room, const NeedsRoomStageConfig& config);

    const NeedsRoomStageConfig& Config() const { return _config; }
    const std::vector<Ref<ShelfEntity>>& Shelves() const { return _shelves; }

private:
    Inject<const NeedsRoomsContent> _content;
    const NeedsRoomStageConfig& _config;
    std::vector<Ref<ShelfEntity>> _shelves;
};

/// The showers, the canteen, the gym or first aid. Prisoners book it through `NeedsPlacesService`, and pay onto its
/// pile. Its stages are paid at a pay spot, or built with goods and time.
class NeedsRoomEntity final : public StagedEntity, public INeedsRoom {
public:
    explicit NeedsRoomEntity(const NeedsRoomConfig& config);

    void Build() override;

    const NeedsRoomConfig& Config() const { return _config; }

    std::vector<std::string> NeedsPlaceIds() const override;
    bool HasItemsOnShelves() const override;
    /// Throws unless he is an active prisoner with a price for this kind of room.
    void SpawnMoneyFromPrisoner(const std::string& prisonerId) override;

    Game::KeyUpgradePresenter& KeyUpgradePresenter() const override { return *_keyUpgradePresenter; }
    TooltipTrigger& KeyUpgradeTooltipTrigger() const override;

private:
    Owned<StageEntity> CreateStage(int stageIndex, SceneObject& view) override;
    void SetUpKeyUpgrade();
    void ShowBuildingEffect();
    void CreateRescuableWorker(const RescuableWorkerConfig& config);
    void SetUpRequirementTooltip();

    Inject<const PrisonersProperties> _prisoners;
    Inject<const PrisonersContent> _prisonersContent;

    const NeedsRoomConfig& _config;
    Owned<Game::KeyUpgradePresenter> _keyUpgradePresenter{*this};
    Owned<StackOfMoneyEntity> _stackOfMoney{*this};
    Owned<InteractionTooltipZoneEntity> _tooltipZone{*this};
    /// Empty for most rooms.
    Owned<RescuableWorkerEntity> _rescuableWorker{*this};
    Owned<BuildingEffects> _buildingEffects{*this, Make<BuildingEffects>()};
    StageRubble _rubble;
};

} // namespace Game
