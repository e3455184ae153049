#pragma once

#include "Game/Base/Prelude.h"

namespace Game {

/// NOT BUILT YET. Loads a snapshot of saves in place of the real ones.
class DebugPrefs final {};

} // namespace Game
