#pragma once

#include "Game/Base/Prelude.h"

namespace Game {

void RegisterExpeditionComponents();

} // namespace Game
