#pragma once

#include "Game/Base/Prelude.h"

namespace Game {

/// NOT BUILT YET. The popups that choose a snapshot of saves.
class DebugPrefsUIPresenter final {};

} // namespace Game
