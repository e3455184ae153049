#pragma once

#include "Engine/Core/ReactiveProperty.h"
#include "Game/Data/Map/CleanerStationConfig.h"
#include "Game/Data/Sections/WorkersContent.h"
#include "Game/World/Stages/StagedEntity.h"

namespace Game {

class CleanerView;
class CleaningPointClaimService;

/// A cleaner who keeps the beds of one zone clean, and rests where he was hired.
class CleanerEntity final : public BaseDisposable {
public:
    CleanerEntity(std::string zoneId, const ReactiveProperty<float>& speed, const ReactiveProperty<float>& cleaningTime,
                  Vector3 spawnPosition, std::string workerId);

    void PlayUpgradeVfx();
    SceneObject& ViewTransform() const;

private:
    void OnDispose() override;

    Inject<CleaningPointClaimService> _claims;
    std::string _workerId;
    Ref<CleanerView> _view;
};

/// The cleaners' corner of a block. A stage may hire a cleaner, and make all of them quicker.
class CleanerStationEntity final : public StagedEntity {
public:
    CleanerStationEntity(std::string zoneId, const CleanerStationConfig& config);

    void Build() override;

    /// Empty while there is none.
    Ref<CleanerEntity> FirstCleaner() const;

private:
    Owned<StageEntity> CreateStage(int stageIndex, SceneObject& view) override;
    void ApplyStageUpgrades(int stageIndex);

    Inject<const WorkersContent> _workersContent;
    std::string _zoneId;
    const CleanerStationConfig& _config;
    ReactiveProperty<float> _speed{*this, _workersContent->FreeCleaners.InitialSpeed};
    ReactiveProperty<float> _cleaningTime{*this, _workersContent->FreeCleaners.InitialCleaningTime};
    /// In the order of hiring. Their stages own them.
    std::vector<Ref<CleanerEntity>> _cleaners;
};

} // namespace Game
