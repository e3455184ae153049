#pragma once

#include "Game/Base/Prelude.h"

namespace Game {

/// NOT BUILT YET. Where cleaners stand, and what they look like.
class CleanerWorkerEnvironment final {};

} // namespace Game
