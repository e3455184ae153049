#pragma once

#include "Game/Base/ILevelStarter.h"

namespace Game {

/// NOT BUILT YET. Downloads remote content ahead of its use.
class BackgroundBundlesLoader final : public ILevelStarter {};

} // namespace Game
