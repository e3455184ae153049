#pragma once

#include "Game/Base/Prelude.h"

namespace Game {

void RegisterCaravanComponents();

} // namespace Game
