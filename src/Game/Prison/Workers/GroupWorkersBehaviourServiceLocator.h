#pragma once

#include "Game/Base/ILevelStarter.h"

namespace Game {

/// NOT BUILT YET. Sets each group of workers to work.
class GroupWorkersBehaviourServiceLocator final : public ILevelStarter {};

} // namespace Game
