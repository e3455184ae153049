#pragma once

#include "Game/Base/Prelude.h"

namespace Game {

/// NOT BUILT YET. Chooses the quality of the picture.
class VisualsSettingsService final {};

} // namespace Game
