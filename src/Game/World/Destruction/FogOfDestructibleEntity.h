#pragma once

#include "Engine/Core/Subject.h"
#include "Engine/Core/Task.h"
#include "Game/Data/Map/FogOfDestructibleConfig.h"
#include "Game/World/Levels/MapEntity.h"

namespace Game {

class FogOfDestructibleView;
class GlobalSaveService;

/// Covers ground that is still closed. It ends when it has lifted, and at once if it has lifted in an earlier run.
/// NOT BUILT YET: that it lifts by itself when its `DestructibleObjectsToHide` are gone.
class FogOfDestructibleEntity final : public MapEntity {
public:
    explicit FogOfDestructibleEntity(const FogOfDestructibleConfig& config);
    void Build() override;

    const FogOfDestructibleConfig& Config() const { return _config; }
    bool IsHidden() const;

    /// Lifts it for good.
    void Hide();
    const Subject<>& OnHide() const { return _onHide; }

private:
    Task<> FadeAndEnd();

    const FogOfDestructibleConfig& _config;
    Inject<GlobalSaveService> _saves;
    Subject<> _onHide{*this};
    Ref<FogOfDestructibleView> _view;
};

} // namespace Game
