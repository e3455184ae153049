#pragma once

#include "Game/Prelude.h"

namespace Game {

/// NOT BUILT YET. Keeps two cleaners from going to the same bed.
class CleaningPointClaimService final {};

} // namespace Game
