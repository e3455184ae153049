#pragma once

#include "Game/World/Characters/ICurrencyCollector.h"

#include <string>

namespace Game {

class DestroyerAnimationView;
class IDestroyerMover;
class ToolsView;

/// A character who breaks obstacles, and collects what falls out of them.
class IDestroyer : public ICurrencyCollector {
public:
    virtual std::string Id() const = 0;
    virtual Game::ToolsView& ToolsView() const = 0;
    virtual DestroyerAnimationView& AnimationView() const = 0;
    virtual IDestroyerMover& Mover() const = 0;
    virtual bool IsPlayer() const = 0;
    virtual bool CanDestroy() const = 0;

protected:
    ~IDestroyer() = default;
};

} // namespace Game
