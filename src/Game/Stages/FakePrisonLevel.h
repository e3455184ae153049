/*
 * Gives code that asks for a prison level a number that can be set directly.
 */
#pragma once

#include "Game/Stages/IPrisonLevel.h"

namespace Game {

class FakePrisonLevel final : public IPrisonLevel {
public:
    int level = 1;

    int Level() const override { return level; }
};

} // namespace Game
