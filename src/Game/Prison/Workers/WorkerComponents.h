/*
 * Declares the single call that registers the workers' scene components.
 */
#pragma once

#include "Game/Base/Prelude.h"

namespace Game {

void RegisterWorkerComponents();

} // namespace Game
