/*
 * Offers the one call that registers the component types of the purchases.
 */
#pragma once

#include "Game/Base/Prelude.h"

namespace Game {

void RegisterPurchaseComponents();

} // namespace Game
