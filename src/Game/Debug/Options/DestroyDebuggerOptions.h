#pragma once

#include "Game/Debug/Console/DebugOptions.h"

namespace Game {

/// Clears the warden's way.
class DestroyDebuggerOptions final : public IDebugOptions {
public:
    void Describe(OptionList& list) override;

    /// As if he had broken it himself, with loot and effects.
    void DestroyAOE() const;
    /// Straight ahead, through whatever stands there.
    void Teleport() const;
    void TeleportAndDestroy() const;

private:
    /// The radius, and the length of a jump.
    float _aoeSize = 5;
};

} // namespace Game
