/*
 * A prison level that is a plain public number, so that readers of IPrisonLevel can be given any
 * level.
 */
#pragma once

#include "Game/World/LevelUp/IPrisonLevel.h"

namespace Game {

class FakePrisonLevel final : public IPrisonLevel {
public:
    int level = 1;

    int Level() const override { return level; }
};

} // namespace Game
