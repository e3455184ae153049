/*
 * Declares the one call that registers the instant offer components.
 */
#pragma once

#include "Game/Base/Prelude.h"

namespace Game {

void RegisterInstantOfferComponents();

} // namespace Game
