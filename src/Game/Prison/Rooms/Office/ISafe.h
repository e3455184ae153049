#pragma once

#include "Engine/Core/Subject.h"
#include "Game/Base/Prelude.h"

namespace Game {

struct SafeConfig;

/// What the tutorial asks of the map entity of the type `Safe`. NOT BUILT YET: that entity.
class ISafe {
public:
    virtual ~ISafe() = default;

    virtual const SafeConfig& Config() const = 0;

    /// As much of it as fits.
    virtual void ForceAddMoney(int amount) = 0;
    virtual const Subject<>& OnPlayerClaimed() const = 0;
};

} // namespace Game
