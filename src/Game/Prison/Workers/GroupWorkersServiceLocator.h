#pragma once

#include "Game/Base/ILevelStateFixer.h"

namespace Game {

/// NOT BUILT YET. Keeps one service for each group of workers.
class GroupWorkersServiceLocator final : public ILevelStateFixer {
public:
    void FixState() override {}
};

} // namespace Game
