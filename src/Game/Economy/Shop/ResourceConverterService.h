#pragma once

#include "Game/Base/Prelude.h"

namespace Game {

/// NOT BUILT YET. Works out what resources cost in gems.
class ResourceConverterService final {};

} // namespace Game
