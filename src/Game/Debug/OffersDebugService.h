#pragma once

#include "Game/Base/ILevelStarter.h"

namespace Game {

/// NOT BUILT YET. The list of offers for testers.
class OffersDebugService final : public ILevelStarter {};

} // namespace Game
