#pragma once

#include "Game/Base/Prelude.h"

namespace Game {

void RegisterShopComponents();

} // namespace Game
