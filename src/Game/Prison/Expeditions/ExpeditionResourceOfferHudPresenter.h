#pragma once

#include "Game/Base/Prelude.h"

namespace Game {

/// NOT BUILT YET. The button of the offer of resources.
class ExpeditionResourceOfferHudPresenter final {};

} // namespace Game
