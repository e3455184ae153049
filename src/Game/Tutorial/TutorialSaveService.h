#pragma once

#include "Game/Prelude.h"

namespace Game {

/// NOT BUILT YET. Remembers how far each tutorial has come.
class TutorialSaveService final {};

} // namespace Game
