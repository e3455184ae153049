#pragma once

#include "Game/Base/Prelude.h"

namespace Game {

/// NOT BUILT YET. The popup of the offer of resources.
class ExpeditionResourceOfferPresenter final {};

} // namespace Game
