#pragma once

#include "Engine/Container/Inject.h"
#include "Engine/Core/Math.h"
#include "Game/Base/Prelude.h"

#include <functional>
#include <vector>

namespace Engine {
class SceneObject;
}

namespace Game {

class DisposableFX;
class FXService;
class KeyUpgradeController;
struct BuildingProcessVfxConfig;

/// Calls `onStarted` when the building time of a stage begins, and at once if it has begun before. Calls `onFinished`
/// when the player has finished the stage.
void FollowBuildingWork(BaseDisposable& owner, const KeyUpgradeController& upgrade, std::function<void()> onStarted,
                        std::function<void()> onFinished = {});

/// The scaffolds and the dust about a building, while a stage of it is built.
class BuildingEffects final : public BaseDisposable {
public:
    /// In seconds.
    static constexpr float REVERSE_ANIMATION_DURATION = 4;

    BuildingEffects();
    ~BuildingEffects() override;

    /// One at each of the points.
    void PutUp(const BuildingProcessVfxConfig& effect, const std::vector<Ref<SceneObject>>& spawnPoints);
    /// They fold away, and end a while later.
    void TakeDown();

private:
    Inject<FXService> _fx;
    std::vector<Ref<DisposableFX>> _standing;
};

} // namespace Game
