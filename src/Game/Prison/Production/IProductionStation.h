#pragma once

namespace Game {

/// What the tutorial asks of a map entity of the type `ProductionStation`. NOT BUILT YET: that entity.
class IProductionStation {
public:
    virtual ~IProductionStation() = default;

    /// Sets it to work after its stage was given, not bought.
    virtual void EnsureUnlocked() = 0;
};

} // namespace Game
