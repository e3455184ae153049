#pragma once

#include "Game/Base/Prelude.h"

namespace Game {

/// NOT BUILT YET. The popups of a conflict between saves.
class CloudSavesUIPresenter final {};

} // namespace Game
