/*
 * Declares the call that registers the components of the cloud popups.
 */
#pragma once

#include "Game/Base/Prelude.h"

namespace Game {

void RegisterCloudComponents();

} // namespace Game
