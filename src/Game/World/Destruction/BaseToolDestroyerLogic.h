#pragma once

#include "Game/World/Gear/ToolsView.h"

namespace Game {

struct DestructibleObjectSelectorData;

/// Faster than this, in metres a second, a destroyer counts as walking.
inline constexpr float DESTROYER_MAX_SPEED_THRESHOLD = 0.3f;

/// How one tool attacks, for as long as a destroyer holds it.
class BaseToolDestroyerLogic : public BaseDisposable {
public:
    virtual Game::ToolType ToolType() const = 0;

    /// In the middle of an attack.
    virtual bool IsDestroying() const = 0;

    /// The tool is put away: it stops, and undoes what it has changed on its destroyer.
    virtual void FinishLogic() = 0;

    virtual void Tick(const DestructibleObjectSelectorData& data) = 0;

    /// The destroyer has another animation view.
    virtual void NotifyViewChanged() {}
};

} // namespace Game
