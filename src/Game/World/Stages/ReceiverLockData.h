#pragma once

#include "Game/Base/Prelude.h"

namespace Game {

enum class ReceiverLockCondition { None = 0, PrisonLevel = 1, DestructibleObjects = 3 };

/// Why a pay spot takes no money yet.
struct ReceiverLockData {
    ReceiverLockCondition ConditionType = ReceiverLockCondition::None;
    /// The prison level that is needed; -1 for the other reasons.
    int ConditionValue = -1;

    bool operator==(const ReceiverLockData&) const = default;
};

} // namespace Game
