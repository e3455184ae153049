/*
 * Three exclusive states: a place that needs cleaning is not available.
 */
#pragma once

#include "Game/Base/Prelude.h"

namespace Game {

enum class CellPlaceStateType { Available, Occupied, CleaningRequired };

} // namespace Game
