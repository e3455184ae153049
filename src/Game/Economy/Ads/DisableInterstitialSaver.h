#pragma once

#include "Game/Base/Prelude.h"

namespace Game {

/// NOT BUILT YET. Remembers until when no ad may break in.
class DisableInterstitialSaver final {};

} // namespace Game
