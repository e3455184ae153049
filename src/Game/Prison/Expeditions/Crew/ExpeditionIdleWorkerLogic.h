#pragma once

#include "Game/Prison/Workers/Crews/BaseGroupWorkerLogic.h"

namespace Game {

/// What a worker of the expedition crew does in the prison: he waits, at the stand or on the truck.
class ExpeditionIdleWorkerLogic final : public BaseGroupWorkerLogic {
public:
    using BaseGroupWorkerLogic::BaseGroupWorkerLogic;

    void UpdateAnimationState(bool isBought);
};

} // namespace Game
