#pragma once

#include "Game/Base/ILevelStarter.h"
#include "Game/Services/Effects/DisposableFX.h"
#include "Toolkit/AssetResources/AssetLink.h"

#include <vector>

namespace Game {

class PoolService;

/// Shows effects from the mode's pools. Their templates must be among the pooled ones.
class FXService final : public BaseDisposable, public ILevelStarter {
public:
    using Link = AssetLink<Template>;

    explicit FXService(PoolService& pools) : _pools(pools) {}

    /// These two go back by themselves, when one round of their first particle system is over.
    Ref<DisposableFX> ShowFX(const Link& link, Vector3 position, Quaternion rotation = {}, bool play = true);
    Ref<DisposableFX> ShowFXWithParent(const Link& link, SceneObject& parent, Vector3 position,
                                       Quaternion rotation = {}, bool play = true);

    /// These two last as long as the caller keeps them.
    [[nodiscard]] Owned<DisposableFX> ShowFXWithCustomLifetime(const Link& link, Vector3 position,
                                                               Quaternion rotation = {}, bool play = true);
    [[nodiscard]] Owned<DisposableFX> ShowFXWithCustomLifetime(const Link& link, Vector3 position, Quaternion rotation,
                                                               Vector3 scale);

    void ReleaseFX(const Link& link, SceneObject& object);

    void StartLevel() override;
    void ExitLevel() override { _managed.clear(); }

private:
    struct FXAndReturnTime {
        Owned<DisposableFX> FX;
        double ReturnTime;
    };

    Owned<DisposableFX> Take(const Link& link, SceneObject* parent, const Pose& pose, bool play);
    Ref<DisposableFX> Manage(Owned<DisposableFX> fx);
    void ReturnFinished();

    PoolService& _pools;
    std::vector<FXAndReturnTime> _managed;
};

} // namespace Game
