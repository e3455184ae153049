#pragma once

#include "Engine/Core/Subject.h"
#include "Engine/Core/Task.h"
#include "Game/Data/Map/FogOfDestructibleConfig.h"
#include "Game/World/Levels/MapEntity.h"

namespace Game {

class DestructibleObjectsTrackerService;
class FogOfDestructibleView;
class GlobalSaveService;

/// Covers ground that is still closed, until its `DestructibleObjectsToHide` are gone or it is told to lift. It ends
/// when it has lifted, and at once if it has lifted in an earlier run.
class FogOfDestructibleEntity final : public MapEntity {
public:
    explicit FogOfDestructibleEntity(const FogOfDestructibleConfig& config);
    void Build() override;

    const FogOfDestructibleConfig& Config() const { return _config; }
    bool IsHidden() const;
    /// Whether it still stands over that spot.
    bool Covers(Vector3 position) const;

    /// Lifts it for good.
    void Hide();
    /// Only for `Hide`, not when its rubble has gone.
    const Subject<>& OnHide() const { return _onHide; }

private:
    void LiftIfCleared();
    void Lift();
    Task<> FadeAndEnd();

    const FogOfDestructibleConfig& _config;
    Inject<GlobalSaveService> _saves;
    Inject<DestructibleObjectsTrackerService> _tracker;
    Subject<> _onHide{*this};
    Ref<FogOfDestructibleView> _view;
};

} // namespace Game
