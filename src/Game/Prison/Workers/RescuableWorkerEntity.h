#pragma once

#include "Engine/Core/Subject.h"
#include "Game/Data/Map/RescuableWorkerConfig.h"
#include "Game/World/Levels/MapEntity.h"

namespace Game {

class ActionPointEntity;
class RescuableWorkerView;
class UpgradesService;
struct WorkersContent;

/// Waits beside an action point until the player frees him, then walks to his work. He saves nothing himself: the
/// tutorial's step records the rescue.
class RescuableWorkerEntity final : public MapEntity {
public:
    enum class Status { NonRescued, GoingToWork, Rescued };

    explicit RescuableWorkerEntity(const RescuableWorkerConfig& config);

    void Build() override;

    const RescuableWorkerConfig& Config() const { return _config; }
    SceneObject& Transform() const;
    Status WorkerStatus() const { return _status; }
    bool IsRescued() const { return _status == Status::Rescued; }
    const Subject<>& StatusChanged() const { return _statusChanged; }

    /// From now on, the player can free him.
    void ActivateActionPoint();
    /// Puts him at his work, rescued.
    void ForceMoveToRescue();

    void SetWorking(bool isWorking, float animationSpeed);
    /// Of one round, in seconds.
    float WorkAnimationDuration() const;

private:
    void Rescue();
    void SetStatus(Status status);

    Inject<const UpgradesService> _upgrades;
    Inject<const WorkersContent> _workersContent;

    const RescuableWorkerConfig& _config;
    Status _status = Status::NonRescued;
    Subject<> _statusChanged{*this};
    Ref<RescuableWorkerView> _view;
    Owned<ActionPointEntity> _actionPoint{*this};
    Owned<BaseDisposable> _walk{*this};
};

} // namespace Game
