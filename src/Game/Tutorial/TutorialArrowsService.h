#pragma once

#include "Game/Modes/ILevelStarter.h"

#include <vector>

namespace Game {

struct DestructibleObjectConfig;

/// NOT BUILT YET. Points at things on the map.
class TutorialArrowsService final : public ILevelStarter {
public:
    /// Over these obstacles, and over all that lies on them.
    void ShowArrowsOverStacks(const std::vector<const DestructibleObjectConfig*>& /*obstacles*/) {}
    void HideAll() {}
};

} // namespace Game
