#pragma once

#include "Game/Base/Prelude.h"

namespace Game {

/// Makes the warden's components known to templates, with those of the joystick, action points and carried goods.
void RegisterPlayerComponents();

} // namespace Game
