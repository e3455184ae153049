#pragma once

#include "Game/Prelude.h"

namespace Game {

/// NOT BUILT YET. Hands money to the warden in flying bills.
class CurrencyGiverService final {};

} // namespace Game
