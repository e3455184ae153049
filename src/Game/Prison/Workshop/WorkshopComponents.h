#pragma once

#include "Game/Base/Prelude.h"

namespace Game {

void RegisterWorkshopComponents();

} // namespace Game
