#pragma once

#include "Game/Base/Prelude.h"

namespace Game {

/// NOT BUILT YET. Offers a group of workers for hire.
class GroupWorkersOfferService final {};

} // namespace Game
