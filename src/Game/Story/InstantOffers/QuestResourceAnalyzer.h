#pragma once

#include "Game/Base/Prelude.h"

namespace Game {

/// NOT BUILT YET. Works out what the quest lacks.
class QuestResourceAnalyzer final {};

} // namespace Game
