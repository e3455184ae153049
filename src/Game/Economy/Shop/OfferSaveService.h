#pragma once

#include "Game/Base/Prelude.h"

namespace Game {

/// NOT BUILT YET. Remembers which offers were shown and bought.
class OfferSaveService final {};

} // namespace Game
