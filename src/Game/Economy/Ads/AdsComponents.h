/*
 * Declares the call that registers the component types for ads.
 */
#pragma once

#include "Game/Base/Prelude.h"

namespace Game {

void RegisterAdsComponents();

} // namespace Game
