/*
 * Lists the states of a cell's place. `Available` is zero, so a value-initialised state starts
 * there.
 */
#pragma once

#include "Game/Prelude.h"

namespace Game {

enum class CellPlaceStateType { Available, Occupied, CleaningRequired };

} // namespace Game
