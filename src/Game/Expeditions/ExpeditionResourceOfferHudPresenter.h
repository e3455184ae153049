#pragma once

#include "Game/Prelude.h"

namespace Game {

/// NOT BUILT YET. The button of the offer of resources.
class ExpeditionResourceOfferHudPresenter final {};

} // namespace Game
