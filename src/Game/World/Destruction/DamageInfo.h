#pragma once

#include "Game/Base/Prelude.h"

namespace Game {

class IDestroyer;

/// One blow of a hammer, or one frame of a flame.
struct DamageInfo {
    float Damage;
    /// The tool was aimed at this piece, and did not just catch it on the side.
    bool IsMainTarget;
    bool IsCritical;
    IDestroyer& Destroyer;
};

} // namespace Game
