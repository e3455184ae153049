#pragma once

#include "Game/Base/Prelude.h"

namespace Game {

/// NOT BUILT YET. Finds the recipe that the quest needs.
class WorkshopPopupQuestResourceService final {};

} // namespace Game
