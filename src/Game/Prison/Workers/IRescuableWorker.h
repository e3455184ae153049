#pragma once

#include "Game/Base/Prelude.h"

namespace Engine {
class SceneObject;
}

namespace Game {

struct RescuableWorkerConfig;

/// What the tutorial asks of a map entity of the type `RescuableWorker`. NOT BUILT YET: that entity.
class IRescuableWorker {
public:
    enum class Status { NonRescued, GoingToWork, Rescued };

    virtual ~IRescuableWorker() = default;

    virtual const RescuableWorkerConfig& Config() const = 0;
    virtual SceneObject& ViewTransform() const = 0;
    virtual Status CurrentStatus() const = 0;

    /// From now on, the player can free him.
    virtual void ActivateActionPoint() = 0;
    /// Puts him at his work, rescued.
    virtual void ForceMoveToRescue() = 0;
};

} // namespace Game
